#pragma once

// What sounds are for; each kind has its own switch, volume and limit of sounds at once.
enum AudioChannelDefine : int {
  CHANNEL_TYPE_BACKGROUND,  // music, which loops
  CHANNEL_TYPE_UI,
  CHANNEL_TYPE_AUDIO_EFFECT,
  CHANNEL_TYPE_UI_2,
  CHANNEL_TYPE_3D  // at a place in the scene
};
