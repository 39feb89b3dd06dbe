#pragma once
#include "battle/panels/overlays/CommonMaskPanel.h"
#include "engine/text/Text.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

class LadderBucketHeroItem : public Component {
 public:
  void RefreshUI(int heroId);

 private:
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Maybe<GroupSpriteKit> heroBGIcon{this, "heroBGIcon"};
};

class LadderBucketBuffItem : public Component {
 public:
  void RefreshUI(int id, Callback<void(int)> chosen);

 private:
  void OnBtn() { callBack(buffId); }

  Ui<Button> btn{this, "btn", &LadderBucketBuffItem::OnBtn};
  Callback<void(int)> callBack;
  int buffId = 0;
};

// What a buff of the season does, above a mask that closes it.
class LadderBucketBuffInfoPanel : public CommonMonoBase {
 public:
  void RefreshUI(int buffId);
  void OnOpen() override;

 private:
  Ui<Text> buffName{this, "buffName"}, buffInfo{this, "buffInfo"};
};

// The heroes who may fight this season in the ladder with a hero pool.
class LadderBucketHeroPage : public QXPage {
 public:
  static constexpr auto Intended = "swallowed:closeBtn";  // the explanation lies on the mask that closes it
  static void Sample();
  void OnCreate() override;
  void DoOpen() override;

 protected:
  void RefreshUI(const std::vector<int>& heroIds);
  void RefreshLimitUI(const std::vector<int>& heroIds);  // the favoured ones: a single one is shown large
  void RefreshBuff(const std::vector<int>& buffIds);

 private:
  void BuffCallBack(int buffId);

  Cell<LadderBucketHeroItem> rightItem{this, "rightItem"}, limitItems{this, "limitItems"};
  Ui<LadderBucketHeroItem> limitItem{this, "limitItem"};
  Cell<LadderBucketBuffItem> buffItem{this, "buffItem"};
  Ui<CommonMaskPanel> commonMaskPanel{this, "commonMaskPanel"};
  Ui<LadderBucketBuffInfoPanel> ladderBucketBuffInfoPanel{this, "ladderBucketBuffInfoPanel"};
};
