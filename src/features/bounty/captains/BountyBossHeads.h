/*
 * Declares two signs for a boss in the scene: its hit point bar and the button to its damage
 * ranking. Each has a struct of arguments that DoOpen unpacks.
 */
#pragma once
#include "scene/world_ui/SceneUI.h"

class Button;
class Image;
class Text;
class TextureKit;

struct BountyBossHpArgs {
  std::string iconName;
  int rateNum = 100;  // its hit points, per cent
  int bossId = 0;
};

class BountyBossHp : public SceneUI {
 public:
  void SetBountyBossHp(const BountyBossHpArgs& args);
  // Moves the bar and its text but leaves the icon alone.
  void Refresh(int rate);

 private:
  void DoOpen(const Any& args) override;

  Ui<TextureKit> monsterIcon{this, "monsterIcon"};
  Ui<Image> monsterHp{this, "monsterHp"};
  Ui<Text> hpRate{this, "hpRate"};
};

struct BountyBossDamageDetailsArgs {
  int bossId = 0;
  std::string bossName;
  int level = 0, sceneId = 0, positionId = 0;
};

// The button beside a boss that tells who has hurt it most.
class BountyBossDamageDetails : public SceneUI {
  void DoOpen(const Any& args) override;
  void OnClickLookDamage();

  Ui<Button> look{this, "look", &BountyBossDamageDetails::OnClickLookDamage};
  BountyBossDamageDetailsArgs boss;
  // The lowest level that may look, taken from the boss's row.
  int _limitLevel = 0;
};
