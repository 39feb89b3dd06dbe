#pragma once
#include "engine/lists/ScrollView.h"
#include "features/rewards/GetPageParam.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// Shows the player what was just received. For a moment it can't be dismissed, so that nobody taps it away unseen.
// While it is open, a further request changes nothing that is seen.
class GetPage : public QXPage {
 public:
  using Parameter = GetPageParam;
  static Parameter Sample();

  bool HasShownRewardList = false;
  Setting<float> rewadIconScale{this, "rewadIconScale", 0.9f};
  Setting<float> minPageDuration{this, "minPageDuration", 2.f}, showPageDelay{this, "showPageDelay", 1.f};  // seconds

  void DoOpen() override;
  void DoReopen() override;
  void DoClose(bool immediately) override;

  // For one that another page holds.
  void OpenGetPageManual(GetPageParam param);
  void CloseGetPageManual();

  void SetMaskButtonActive(bool enable);
  bool CanBeClosed() const { return maskButton->Enabled(); }  // it has been seen long enough
  void HideRewardList() { scrollView->Content().node.SetActive(false); }

  Ui<ScrollView> scrollView{this, "scrollView"};
  Cell<CommonIcon> rewardIconPrefab{this, "rewardIconPrefab"};

 protected:
  virtual void SpecialProcess() {}  // before the rewards of a sea voyage are listed
  static void OnEffectShowCallback(Node& effect);

  Ui<Node> contentRoot{this, "contentRoot"}, getEffectAnchor{this, "getEffectAnchor"};
  GetPageType type = GetPageType::GetItems;

 private:
  struct Showing;
  static const Showing showings[];

  void Begin();
  GetPageParam TakeParam();
  void SetupPage(const GetPageParam& param);
  Routine Display();
  void HandleSceneDestroy() { Close(); }

  void FillRewardList(const GetPageParam& received);
  void FillRewardsOnly(const GetPageParam& received);
  void FillWithBindMarks(const GetPageParam& received);
  void FillRewardListCommon(const GetPageParam& received);
  void FillItems(const GetPageParam& received);
  void FillCells(const GetPageParam& received);
  CommonIcon& AddIcon(const msg::ItemBase& item);
  void ShowIcon(CommonIcon& icon, const msg::ItemBase& item);
  void ScaleIcon(CommonIcon& icon);
  void SetLayoutGroupStyle(size_t count);
  void FitView(int count);

  UiList<Node> flag{this, "flag", 2};  // only beside more than a few icons
  Ui<Text> titleText{this, "titleText"};
  Ui<Button> maskButton{this, "maskButton", &GetPage::Close};
  Cell<CommonIcon> pieceRewardIconPrefab{this, "pieceRewardIconPrefab"};
  Maybe<Node> cell{this, "cell"};  // around the icon "CommonIcon" of a sea voyage
  Ui<Node> turnGetEffectAnchor{this, "turnGetEffectAnchor"}, objDetailUIAnchor{this, "objDetailUIAnchor"};
  Callback<void()> onCloseEvent;
};
