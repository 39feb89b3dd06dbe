/*
 * Show reveals and fills the banner, Hide switches it off; the class has no timer of its own to do
 * so.
 */
#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

// The banner with which a boss enters.
class BossInfoPanel : public Component {
 public:
  void Show(int heroId, int level);
  void Hide() { node.SetActive(false); }

 private:
  Ui<TextureKit> flagTexture{this, "flagTexture"};
  Ui<Text> groupName{this, "groupName"}, bossName{this, "bossName"}, levelNum{this, "levelNum"};
};
