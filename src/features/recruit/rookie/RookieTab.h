/*
 * Declares the rookie pool's tab, its view and the marks on featured heroes. The tab overrides
 * both recruit buttons to check the bag first, and owns the handle to the view that it fills with
 * pool info.
 */
#pragma once
#include "features/recruit/pools/RecruitTab.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/texts/TimeLeftLabel.h"

namespace msg {
struct SCGetNewbieRecruitRecord;
}

// Tells that one of the pool's featured heroes has been won.
class RookieGotMark : public Component {
 public:
  // Compared with the ids of heroes already won to find the mark to switch on.
  Setting<int> heroID{this, "heroID"};
  void SetMark(bool isGot) { got = isGot, mark->SetActive(isGot); }
  bool Got() const { return got; }

 private:
  Ui<Node> mark{this, "mark"};
  bool got = false;
};

class RookieViewPage : public Component {
 public:
  void OnCreate() override;
  void Init(const RecruitPool& info);

 private:
  void SetHeroGot(int heroId);
  void OpenNoobBook();
  // Receives the reply to the tab's request and opens the record page with it.
  void OpenRecord(const msg::SCGetNewbieRecruitRecord& reply);

  Ui<TextureKit> heroPreviewImage{this, "heroPreviewImage"};
  UiList<RookieGotMark> rookieGotMarks{this, "rookieGotMarks", 2};
  Ui<Text> tipsInfo{this, "tipsInfo"};
  Ui<TimeLeftLabel> timerText{this, "timerText"};
  Ui<Button> noobBook{this, "noobBook", &RookieViewPage::OpenNoobBook};
};

// The pool of new players, whose tickets are not for sale.
class RookieTab : public RecruitTab {
 public:
  RookieTab() : RecruitTab(msg::RecruitType::NEWBIERECRUIT) {}
  void SetRecruitInfo(const RecruitPool& info) override;
  void OnClickOnceRecruit() override { RecruitIfEnough(msg::RecruitMode::ONE); }
  void OnClickTenRecruit() override { RecruitIfEnough(msg::RecruitMode::TEN); }
  void OnClickRecord();
  // Static, so the view can use the same test for its red point without knowing the tab.
  static bool IsItemEnough(const msg::Ref<msg::ItemBase>& item);

 private:
  void RecruitIfEnough(int mode);
  Handle<RookieViewPage> viewPage;  // made when it is first needed
};
