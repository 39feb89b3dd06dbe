#pragma once
#include "engine/widgets/Slider.h"
#include "features/recruit/limited/LimitedPageView.h"
#include "features/recruit/pools/RecruitTab.h"
#include "features/recruit/RecruitPreviewPage.h"
#include "ui/effects/EffectLoader.h"
#include "ui/texts/TimeLeftLabel.h"

namespace msg {
struct SpecialRecruitItem;
}

class LimitedCard : public Component {
 public:
  UiList<PreviewCell> heroes{this, "heroes", 2};
};

// The limited pool is several cards, each with heroes and an end of its own. Recruits from some of them fill a bar, and
// whoever has filled it takes one of the heroes.
class LimitedTab : public RecruitTab {
 public:
  LimitedTab() : RecruitTab(msg::RecruitType::SPECIALRECRUIT) {}
  void SetRecruitInfo(const RecruitPool& info) override;

 private:
  using Card = msg::Ref<msg::SpecialRecruitItem>;
  void ChangeLimitedRecruItem(int index);
  void ShowExchange();
  void InitAllParticles(float progress);
  float Progress() const;
  bool HasEnded() const;
  bool MayRecruit() override;
  int64_t Guid() const override;
  void OnPlayerClickExchang();
  void OnPlayerClickCantExchang();
  void CloseCanExchangeHint() { canExchangeHint.SetActive(false); }

  Ui<LimitedPageView> limitPageView{this, "limitPageView"};
  Cell<LimitedCard> heroesGroup{this, "heroesGroup"};
  Ui<TimeLeftLabel> remainTime{this, "remainTime"};
  Ui<Node> exchangePart{this, "exchangePart"};
  Ui<Slider> exchangeProgress{this, "exchangeProgress"};
  Ui<Button> exchangeBtn{this, "exchangeBtn", &LimitedTab::OnPlayerClickExchang};
  Ui<Button> cantExchangeBtn{this, "cantExchangeBtn", &LimitedTab::OnPlayerClickCantExchang};
  Ui<Button> canExchangeHint{this, "canExchangeHint", &LimitedTab::CloseCanExchangeHint};
  Ui<EffectLoader> title{this, "title"}, sliderMaxEfx{this, "sliderMaxEfx"}, sliderHandleEfx{this, "sliderHandleEfx"},
      boxEfx{this, "boxEfx"};

  RecruitPool pool;
  Card card;  // the one in view
};
