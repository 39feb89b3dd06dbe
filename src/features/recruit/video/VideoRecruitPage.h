/*
 * Ties the parts of the video recruit's interface to their handlers. The two toggles choose a hero
 * within the group and the two arrows choose the group, while state, video and changeHeroManager
 * each look after a part of the display of their own. The group itself is not kept here but read
 * from VideoRecruitNetwork; the component only remembers which of the two heroes is selected.
 */
#pragma once
#include "engine/widgets/Toggle.h"
#include "features/recruit/video/ChangeHeroManager.h"
#include "features/recruit/video/RecruitCommonVideoBusiness.h"
#include "features/recruit/video/VideoRecruitState.h"

// The declaration is enough because the row is only passed by reference here.
struct TableVideoRecruitUI;

// What the recruit page shows in place of its usual interface when it was opened for the video recruit: a group of two
// heroes with a video of each.
class VideoRecruitPage : public Component {
 public:
  void OnCreate() override;
  void OnEnable() override;

 private:
  // Runs on a refresh event, when the component is enabled with a known pool, and after a turn to
  // another group.
  void SC_OnOpen();
  void SCRefreshMainUI();
  void SC_ChangeHero();
  void Video_Play();
  // The way in for presses, which may be refused; ShowMember below switches without asking.
  void PressMember(int member);
  void ShowMember(int member);
  void StartDo();  // lays the group out
  // The place is passed apart from the row because a row has one for the left side and one for the
  // right, and the caller knows which side it fills.
  void SetHeroUI(TextureKit& picture, const TableVideoRecruitUI& row, std::string_view place) const;
  void SetTextBG(Node& ground, Text& text, const TableVideoRecruitUI& row, std::string_view place) const;

  // Takes +1 or -1 and goes round at the ends of the list.
  void TurnTo(int add);
  Routine ChangeGroupBlackEffect();
  bool IsBusy() const { return changeHeroManager->IsChanging(); }

  void OnClickGroupNext() { TurnTo(1); }
  void OnClickGroupOld() { TurnTo(-1); }
  void OnClickLeft(bool isOn) {
    // The handler is told of switching off too. Only switching on counts, or the toggle that goes
    // off would select its own hero again.
    if (isOn) PressMember(0);
  }
  void OnClickRight(bool isOn) {
    if (isOn) PressMember(1);
  }
  void OnClickOnceCard();
  void OnClickTenCard();
  void OnClickChangeHero();
  void OnClickQuestion();
  void OnClickPreview();
  void OnClickBuy();
  void OnClickRecord();
  void OnClickClose();

  Ui<VideoRecruitState> state{this, "state"};
  Ui<RecruitCommonVideoBusiness> video{this, "video"};
  Ui<ChangeHeroManager> changeHeroManager{this, "changeHeroManager"};
  Ui<Rect> videoBG{this, "videoBG"};
  Ui<TextureKit> leftHero{this, "leftHero"}, rightHero{this, "rightHero"};
  Ui<Node> leftTextBG{this, "leftTextBG"}, rightTextBG{this, "rightTextBG"};
  Ui<Text> leftText{this, "leftText"}, rightText{this, "rightText"};
  Ui<Text> maxCountText{this, "maxCountText"}, SliderProgress{this, "SliderProgress"}, CardCount{this, "CardCount"},
      time{this, "time"};
  // All three get the same picture from one table setting.
  Ui<TextureKit> topCardIcon{this, "topCardIcon"}, oneCardIcon{this, "oneCardIcon"}, tenCardIcon{this, "tenCardIcon"};
  Ui<Toggle> leftHeroButton{this, "leftHeroButton", &VideoRecruitPage::OnClickLeft};
  Ui<Toggle> rightHeroButton{this, "rightHeroButton", &VideoRecruitPage::OnClickRight};
  Ui<Text> leftName{this, "leftName"}, rightName{this, "rightName"};

  Ui<Button> changeGroupButtonLeft{this, "changeGroupButtonLeft", &VideoRecruitPage::OnClickGroupOld};
  Ui<Button> changeGroupButtonRight{this, "changeGroupButtonRight", &VideoRecruitPage::OnClickGroupNext};
  Ui<Button> onceCard{this, "onceCard", &VideoRecruitPage::OnClickOnceCard};
  Ui<Button> tenCard{this, "tenCard", &VideoRecruitPage::OnClickTenCard};
  Ui<Button> changeHero{this, "changeHero", &VideoRecruitPage::OnClickChangeHero};
  Ui<Button> question{this, "question", &VideoRecruitPage::OnClickQuestion};
  Ui<Button> preview{this, "preview", &VideoRecruitPage::OnClickPreview};
  Ui<Button> gift{this, "gift", &VideoRecruitPage::OnClickBuy};
  Ui<Button> record{this, "record", &VideoRecruitPage::OnClickRecord};
  Ui<Button> close{this, "close", &VideoRecruitPage::OnClickClose};

  // It is 0 for left and 1 for right, the same numbering that HeroId and GetVideoPathTableOne
  // take.
  int nowMember = 0;  // whose video is shown: the left hero's or the right one's
};
