/*
 * Declares the row of world bosses and the details of the chosen one. Items and scenes know
 * nothing of BossPicture; they report through callbacks that it sets when it fills them.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "features/bosses/world/BossRankingData.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pictures/TextureKit.h"
#include "ui/scrolling/EnhanceScrollView.h"

// One boss in the row. The scroll view tells it through SetSelectState whether it is in the
// middle.
class BossIconSimple : public EnhanceItem {
 public:
  void SetBossInfo(const BossIconInfo& info, int curTimeType);
  void SetSelectState(bool isCenter) override;
  const BossIconInfo& BossInfo() const { return bossInfo; }
  // Runs when the item gets to the middle, with the info last given to SetBossInfo.
  Callback<void(const BossIconInfo&)> onCentre;

 private:
  Ui<TextureKit> icon{this, "icon"};
  Ui<Node> selected{this, "selected"}, running{this, "running"}, next{this, "next"};
  // A copy, so it does not depend on the filtered list that Select builds and drops.
  BossIconInfo bossInfo;
};

// Where a boss may be met.
class BossScene : public Component {
 public:
  void Show(int areaId);  // 0: nowhere
  Callback<void(int sceneId)> onClick;

 private:
  void Press();

  Ui<Button> scene{this, "scene", &BossScene::Press};
  Ui<TextureKit> sceneIcon{this, "sceneIcon"};
  Ui<Text> sceneName{this, "sceneName"}, lockLevel{this, "lockLevel"};
  Ui<Node> none{this, "none"}, locker{this, "locker"};
  // 0 while the place is empty; Press then does nothing.
  int sceneId = 0;
};

// The bosses side by side, and all about the one in the middle.
class BossPicture : public Component {
 public:
  void OnCreate() override;
  // Clears the quality filter and fills the row. BossRankingData must be up to date by then, as
  // nothing here asks the server.
  void ShowAll();
  void UpdateSelect(int heroId = -1);  // -1: the one that is out, or comes next

 private:
  void Select(int quality);  // 0: all
  void ShowBoss(const BossIconInfo& boss);
  void OnClickSceneArea(int sceneId);

  // Index 0 is quality 3 and index 2 is quality 1.
  UiList<Toggle> qualities{this, "qualities", 3};
  Ui<EnhanceScrollView> scrollView{this, "scrollView"};
  Ui<Node> nobody{this, "nobody"}, about{this, "about"};
  Ui<Text> bossName{this, "bossName"}, desc{this, "desc"};
  UiList<BossScene> scenes{this, "scenes", 4};
  Ui<CommonIconCreateTools> bossRewards{this, "bossRewards"};
};
