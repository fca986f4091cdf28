// Registers the engine's controls under the names that layouts use. Import it before building any layout.
import { FrameAnimation } from '../anim/frame-animation.ts';
import { MovieClip } from '../anim/movie-clip.ts';
import { Skeleton } from '../anim/skeleton.ts';
import { HtmlText } from '../text/html-text.ts';
import { Label } from '../text/label.ts';
import { TextInput } from '../text/text-input.ts';
import { Box, Column, Row } from '../widgets/box.ts';
import { Button } from '../widgets/button.ts';
import { CheckBox } from '../widgets/check-box.ts';
import { Image } from '../widgets/image.ts';
import { List } from '../widgets/list.ts';
import { Panel } from '../widgets/panel.ts';
import { Progress } from '../widgets/progress.ts';
import { Slider } from '../widgets/slider.ts';
import { Tabs } from '../widgets/tabs.ts';
import { ViewStack } from '../widgets/view-stack.ts';
import { registerClass } from './registry.ts';

const controls = {
  Box,
  Row,
  Column,
  Panel,
  ViewStack,
  Image,
  Label,
  HtmlText,
  TextInput,
  Button,
  CheckBox,
  Tabs,
  Progress,
  Slider,
  List,
  FrameAnimation,
  Skeleton,
  MovieClip,
};

for (const [name, cls] of Object.entries(controls)) registerClass(name, cls);
