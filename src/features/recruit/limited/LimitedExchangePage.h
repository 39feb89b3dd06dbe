#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

struct LimitedExchangeParam {
  int64_t currentActivityId = 0;
  std::vector<int> canGetHerosIds{}, herosHasGot{};
  int64_t limitItemEndTime = 0, limitEndTime = 0;  // of the card, and of the whole pool
};

class LimitedExchangeItem : public Component {
 public:
  void SetData(int id, bool hasGot, Callback<void(int)> onSelect);

 private:
  void OnSelectHero(bool isOn) {
    if (isOn) OnSelectHeroCallBack(heroId);
  }

  Ui<Toggle> toggle{this, "toggle", &LimitedExchangeItem::OnSelectHero};
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> heroNameText{this, "heroNameText"};
  Ui<Node> hasGotObj{this, "hasGotObj"};
  Callback<void(int)> OnSelectHeroCallBack;
  int heroId = 0;
};

// The player takes a hero for the recruits made from a card of the limited pool.
class LimitedExchangePage : public QXPage {
 public:
  using Parameter = LimitedExchangeParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void OnSelectHero(int heroId) { targetExchangeHeroId = heroId; }
  void OnClickConfirm();

  Cell<LimitedExchangeItem> heroItem{this, "heroItem"};
  Ui<Button> confirm{this, "confirm", &LimitedExchangePage::OnClickConfirm};
  int targetExchangeHeroId = 0;
};
