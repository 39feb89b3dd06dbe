#pragma once
#include "features/social_zone/SimpleUrlImage.h"
#include "protocol/recruit.h"
#include "ui/effects/EffectLoader.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/scrolling/EnhanceScrollView.h"

struct SSRHeroSelectPageParam {
  std::vector<msg::Ref<msg::OptionalRecrtHeroGroup>> heroGroup{};
  Callback<void(int64_t groupId)> onClickHeroCellCallBack{};  // the player looks at it
  Callback<void()> onClickConfirmBtnCallBack{};
};

// The first two heroes of a group.
class SSRHeroGroupCard : public Component {
 public:
  void SetContent(const msg::OptionalRecrtHeroGroup& group);
  void ChangeItemColor(bool isInFront);

 private:
  UiList<TextureKit> images{this, "images", 2};
  Ui<SimpleUrlImage> urlImage{this, "urlImage"};  // over them, if the server has one
  UiList<Text> heroNameTexts{this, "heroNameTexts", 2};
};

// One of two groups, side by side.
class SSRHeroSelectObject : public Component {
 public:
  Ui<SSRHeroGroupCard> card{this, "card"};
  Ui<Toggle> toggle{this, "toggle"};
};

// One of several groups, on a carousel.
class SSRHeroSelectItem : public EnhanceItem {
 public:
  Ui<SSRHeroGroupCard> card{this, "card"};
  Callback<void()> onCentre;
  void SetSelectState(bool isCenter) override;
};

// Where the player chooses the group of heroes that the optional pool favours.
class SSRHeroSelectPage : public QXPage {
 public:
  using Parameter = SSRHeroSelectPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void InitHorizentalLayoutContent(const SSRHeroSelectPageParam& param);
  void InitEllipseScrollView(const SSRHeroSelectPageParam& param);
  void OnPlayerClicked(int index, bool isClicked);
  void OnClickConfirmBtn();
  Routine ConfirmAfterEffect();

  Ui<Node> horizentalLayoutHeros{this, "horizentalLayoutHeros"};
  UiList<SSRHeroSelectObject> horizentalLayoutHeroObjs{this, "horizentalLayoutHeroObjs", 2};
  Ui<EnhanceScrollView> ellipseScrollView{this, "ellipseScrollView"};
  Ui<Node> clickBlocker{this, "clickBlocker"}, confirmParticleRoot{this, "confirmParticleRoot"};
  Ui<EffectLoader> upParticleRoot{this, "upParticleRoot"};
  Ui<Button> confirm{this, "confirm", &SSRHeroSelectPage::OnClickConfirmBtn};
  Setting<float> closeDelayTime{this, "closeDelayTime", 0.8f},
      minimalEllipseScrollView_r{this, "minimalEllipseScrollView_r", 20.f};
};
