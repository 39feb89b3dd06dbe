/*
 * Draws the group that VideoRecruitNetwork has selected and passes the player's presses on to it.
 * A refresh event lays out the whole page and starts with the left hero, a change event renews
 * only the counters and the chosen hero, and a play event restarts the video. Turning the group,
 * recruiting and changing heroes are refused while changeHeroManager is still changing.
 */
#include "features/recruit/video/VideoRecruitPage.h"

#include "base/Cells.h"
#include "common/PageShortcuts.h"
#include "features/recruit/Events.h"
#include "features/recruit/RecruitPreviewPage.h"
#include "features/recruit/video/VideoRecruitBuyPage.h"
#include "features/recruit/video/VideoRecruitCalculateUtility.h"
#include "features/recruit/video/VideoRecruitNetwork.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TableHeroBlo.h"
#include "startup/loading/Curtain.h"
#include "tables/TableConfig.h"
#include "tables/TableVideoRecruitUI.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/shared_pages/ExplainType.h"

static Class<VideoRecruitPage> videoRecruitPageEntry{"VideoRecruitPage"};

static VideoRecruitNetwork& VideoPool() { return VideoRecruitNetwork::Instance(); }

void VideoRecruitPage::OnCreate() {
  On(CommonEvent::VideoRecruit_SC_Refresh, &VideoRecruitPage::SC_OnOpen);
  On(CommonEvent::VideoRecruit_SC_Change, &VideoRecruitPage::SC_ChangeHero);
  On(CommonEvent::VideoRecruit_Video_Play, &VideoRecruitPage::Video_Play);
  // The video gets a function instead of a path, so that it can ask for the row of whichever hero
  // nowMember means at that time.
  video->Init([this] { return VideoRecruitTableUtility::GetVideoPathTableOne(nowMember); });
  state->Open();
}

void VideoRecruitPage::OnEnable() {
  // Only the exact text 1 shows the button; a missing row gives an empty text and hides it.
  gift.SetActive(VideoRecruitTableUtility::ConfigValue(1) == "1");
  // A pool that is already known is drawn at once, without waiting for the answer to the request
  // below.
  if (VideoPool().recruitInfo) SC_OnOpen();
  Tell(msg::CSGetRecruitInfo{.recruitType = msg::RecruitType::VIDEORECRUIT});
}

// --- what is shown

void VideoRecruitPage::SC_OnOpen() {
  StartDo();
  SCRefreshMainUI();
  changeHeroManager->SC_OnOpen();
  // With a single group the arrows would only lead back to it.
  const bool hasOthers = VideoPool().Count() > 1;
  changeGroupButtonLeft.SetActive(hasOthers);
  changeGroupButtonRight.SetActive(hasOthers);
  ShowMember(0);
}

void VideoRecruitPage::SCRefreshMainUI() {
  state->SC_RefreshUI();
  time = VideoRecruitCalculateUtility::GetTimeText();
  CardCount = VideoRecruitCalculateUtility::GetCardCound();
  maxCountText = VideoRecruitCalculateUtility::GetMaxCount();
  SliderProgress = VideoRecruitCalculateUtility::GetSliderProgress();
  for (auto* icon : {&topCardIcon, &oneCardIcon, &tenCardIcon}) *icon = TableConfig::VideoRecruitMainPageTopCardIcon;
}

// It neither lays the group out again nor calls ShowMember, so the selected side stays as it was.
void VideoRecruitPage::SC_ChangeHero() {
  SCRefreshMainUI();
  changeHeroManager->SC_OnChangeHero();
}

void VideoRecruitPage::Video_Play() { video->RefreshVideoOnOpenPage(); }

void VideoRecruitPage::PressMember(int member) {
  // By now the press has switched the toggle, so while a change is running the button of the hero
  // still shown is set back on.
  if (!IsBusy()) return ShowMember(member);
  (nowMember == 0 ? leftHeroButton : rightHeroButton)->SetQuiet(true);
}

void VideoRecruitPage::ShowMember(int member) {
  // This has to come before the video is refreshed, since the function given to Init reads
  // nowMember.
  nowMember = member;
  (member == 0 ? leftHeroButton : rightHeroButton)->SetQuiet(true);
  video->RefreshVideoOnOpenPage();
}

void VideoRecruitPage::StartDo() {
  const auto* left = tableVideoRecruitUIDao.GetById(VideoPool().HeroId(0));
  const auto* right = tableVideoRecruitUIDao.GetById(VideoPool().HeroId(1));
  // Both heroes need a row. Otherwise the previous layout stays, rather than half of a new one;
  // HeroId gives 0 for a missing hero.
  if (!left || !right) return;
  leftName = std::string(TableHeroBlo::GetHeroName(left->id));
  rightName = std::string(TableHeroBlo::GetHeroName(right->id));
  SetHeroUI(*leftHero, *left, left->heroPosLeft);
  SetHeroUI(*rightHero, *right, right->heroPosRight);
  SetTextBG(*leftTextBG, *leftText, *left, left->textPosLeft);
  SetTextBG(*rightTextBG, *rightText, *right, right->textPosRight);
  // Row 3 holds x and y of the video frame. With any other count of numbers the frame keeps its
  // place.
  const auto frame = Numbers<float>(VideoRecruitTableUtility::ConfigValue(3));
  if (frame.size() == 2) videoBG->node.SetLocalPosition({frame[0], frame[1], 0});
}

void VideoRecruitPage::SetHeroUI(TextureKit& picture, const TableVideoRecruitUI& row, std::string_view place) const {
  ShowPicture(picture, TextureType::VideoRecruit, row.heroPath);
  // Size and place are each applied only if they consist of exactly two numbers; the scale is
  // always taken from the row.
  const auto size = Numbers<float>(row.heroWH), at = Numbers<float>(place);
  if (size.size() == 2) picture.node.rect->SetSizeDelta({size[0], size[1]});
  if (at.size() == 2) picture.node.SetLocalPosition({at[0], at[1], 0});
  picture.node.SetLocalScale({static_cast<float>(row.heroScaleX), static_cast<float>(row.heroScaleY), 1});
}

void VideoRecruitPage::SetTextBG(Node& ground, Text& text, const TableVideoRecruitUI& row,
                                 std::string_view place) const {
  const auto at = Numbers<float>(place);
  if (at.size() == 2) ground.SetLocalPosition({at[0], at[1], 0});
  ground.SetLocalScale({static_cast<float>(row.textScaleX), static_cast<float>(row.textScaleY), 1});
  // The table writes a line break as a backslash and an n, two characters that become a real one
  // here.
  text.SetText(text::Replace(row.text, "\\n", "\n"));
}

// --- presses

void VideoRecruitPage::TurnTo(int add) {
  if (IsBusy()) return;
  // The index moves at once, but the page is redrawn only when the coroutine calls SC_OnOpen
  // behind the curtain.
  VideoPool().ChangeGroup(add);
  Run(ChangeGroupBlackEffect());
}

Routine VideoRecruitPage::ChangeGroupBlackEffect() {
  // The hold must live as long as the coroutine, about 0.6 seconds: 0.4 before the new group is
  // drawn and 0.2 after it.
  const Hold curtain = LowerCurtain();
  co_await Seconds(0.4f);
  SC_OnOpen();
  co_await Seconds(0.2f);
}

void VideoRecruitPage::OnClickOnceCard() {
  if (!IsBusy()) VideoPool().OnClickOnceCard();
}
void VideoRecruitPage::OnClickTenCard() {
  if (!IsBusy()) VideoPool().OnClickTenCard();
}

void VideoRecruitPage::OnClickChangeHero() {
  const auto heroes = VideoRecruitTableUtility::GetTableHeroChange();
  // A change needs two heroes that have a row in the table; with fewer, index 1 below would not
  // exist.
  if (IsBusy() || heroes.size() < 2) return;
  // The request names the other hero: index 1 if the first is the present wish, else index 0.
  // Nothing is changed here; the page follows when the change event comes.
  const bool wishesForFirst = changeHeroManager->GetNowHero() == ChangeHeroManager::NowHero::SC1;
  Ask(msg::CSChangeSelectedHeroId{.activityAwardId = VideoPool().ActivityAwardId(),
                                  .heroId = heroes[wishesForFirst ? 1 : 0].heroId});
}

void VideoRecruitPage::OnClickQuestion() { CommonMethod::OpenExplainPage(ExplainType::VideoRecruit); }

void VideoRecruitPage::OnClickPreview() {
  if (const auto group = VideoPool().VideoRecruitItemData())
    OpenPage("RecruitPreviewPage", RecruitPreviewInfo{group->herosShow, group->heroIds});
}

void VideoRecruitPage::OnClickBuy() {
  const auto& info = VideoPool().recruitInfo;
  if (!info || info->gift.empty()) return Tip(T("VideoRecruitNoGifts"));
  OpenPage("VideoRecruitBuyPage", info->gift);
}

void VideoRecruitPage::OnClickRecord() { OpenPage("VideoMyRecruitPage"); }
// This is a component inside the recruit page, so closing means closing that page.
void VideoRecruitPage::OnClickClose() { ClosePage("RecruitPage"); }
