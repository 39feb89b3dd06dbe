/*
 * Runs the page of the UR pool, from asking for its data to showing a won hero and the rewards.
 * DoOpen hooks the callbacks of URRecruitData and requests the pool; the reply leads to
 * OnOpenPage, which either uncovers the panel or enters the stage first. Once the stage is ready,
 * curHeroKit loads the hero, and a win plays it before the results open. OnClickShowFullPageGO
 * ends that show and brings the panel back. DoClose undoes the hooks, the stage and the music.
 */
#include "features/recruit/ur/URRecruitPage.h"

#include "base/Cells.h"
#include "battle/hero_show/SceneHeroShowKit.h"
#include "battle/presentation/MutiAnimatorBinder.h"
#include "common/PageShortcuts.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/recruit/Events.h"
#include "features/recruit/ur/TableURRecruitBlo.h"
#include "features/recruit/ur/URRecruitPanels.h"
#include "framework/audio/CommonAudioManager.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/recruit.h"
#include "protocol/shop.h"
#include "queries/TableHeroBlo.h"
#include "startup/loading/Curtain.h"
#include "tables/TableConfig.h"
#include "ui/MessageBoxManager.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/shared_pages/ExplainPage.h"

static PageClass<URRecruitPage> urRecruitPageEntry{"URRecruit/URRecruitPage"};

static bool ShowsHero() { return SwitchManager::Instance().GetSwitchStates("URRecruitHeroShow"); }
static URRecruitData& RarePool() { return URRecruitData::Instance(); }

void URRecruitPage::DoOpen() {
  QXPage::DoOpen();
  // Both panels stay hidden until the pool's data has come; PlayLoadingPanel or OnStageReady then
  // shows this one.
  URRecruitPanelGO->SetActive(false);
  HeroShowPanelGO.SetActive(false);
  if (!Root().GetActivityOpenState(msg::KeyValueEnum::URRecruitIsOpen)) {
    MessageBoxManager::CreateMessageBox(
        {.title = T("Tip"), .content = T("URRecruit_ActivityClose"), .callback = [page = Handle(this)](int) {
           // The box may outlive the page, so its callback holds a handle and checks it before
           // closing.
           if (page) page->Close();
         }});
    return;
  }
  // Hooked before the request goes out, so that its reply finds the page listening.
  RarePool().OnOpenPage = {this, &URRecruitPage::OnOpenPage};
  RarePool().OnRefreshDoTimes = {this, &URRecruitPage::OnRefreshDoTimes};
  RarePool().OnOpenRecord = {this, &URRecruitPage::OnOpenRecord};
  RarePool().OnGetURShowUR = {this, &URRecruitPage::OnGetURShowUR};
  // A purchase can change the number of tickets, which OnRefreshDoTimes shows as well.
  On([this](const msg::SCBuyItem&) { OnRefreshDoTimes(); });
  Run(AskForPool());
}

void URRecruitPage::DoClose(bool immediately) {
  // URRecruitData stays when the page is gone, so its callbacks into the page have to be removed.
  for (auto* heard :
       {&RarePool().OnOpenPage, &RarePool().OnRefreshDoTimes, &RarePool().OnOpenRecord, &RarePool().OnGetURShowUR})
    *heard = nullptr;
  StopAll();
  // The hero's node was made under the stage's root, so it goes before the stage does.
  if (curHeroKit) DestroyNow(&curHeroKit->node);
  stage.Leave();
  // OnGetURShowUR may have paused the music, and the show may not have been clicked away yet.
  CommonAudioManager::Instance().ResumeBgm();
  CommonAudioManager::Instance().PlayBgm(CommonAudioSpecialNames::BGM_SCENE);
  QXPage::DoClose(immediately);
}

// --- the pool

Routine URRecruitPage::AskForPool() {
  // URRecruitData takes the same reply and calls OnOpenPage, so only the failure is left to handle
  // here.
  const auto reply = co_await Ask(msg::CSGetURRecruitInfo{});
  if (!reply || !reply->info) Close();  // nothing of it can be shown, not even the way out
}

void URRecruitPage::OnOpenPage() {
  OnRefreshDoTimes();
  EventManager::TriggerEvent(CommonEvent::ON_OnGetURShowResult);  // a fight may have ended the hero's show
  SetHero2D();
  RecruitCommonVideoBusiness->Init([] { return RarePool().GetVideoTable(); });
  // Any later info reply comes here too, so a stage that has been entered isn't entered again.
  if (!ShowsHero() || stage.IsEntered()) return void(Run(PlayLoadingPanel()));
  stage.path = TableConfig::URRecruitScenePath;
  stage.Enter(*this, {this, &URRecruitPage::OnStageReady});
}

Routine URRecruitPage::PlayLoadingPanel() {
  constexpr float covered = 0.4f;
  LowerCurtainFor(covered);
  // Waits as long as the curtain was asked to cover, and only then turns the panel on.
  co_await Seconds(covered);
  URRecruitPanelGO->SetActive(true);
}

void URRecruitPage::OnRefreshDoTimes() {
  const auto& info = RarePool().info;
  if (!info) return;
  const auto way = RarePool().CurrentRewardProgress();
  DoTenTimesTxt = int{info->allDoTimes};
  DoTenTimesSlider = way.progress;
  // An icon with fewer than two parts leaves the old picture in place.
  const auto icon = text::Split(std::string_view(way.rewardIcon), ",");
  if (icon.size() >= 2) {
    ShowPicture(*RewardKit, static_cast<TextureType>(text::ParseOr(icon[0], 0)), icon[1]);
  }
  CanGetEffect->SetActive(way.canGetReward);
  rewardBtn->SetInteractable(!way.allGet);
  ShowTicketCount();
}

void URRecruitPage::ShowTicketCount() {
  if (TableConfig::URRecruitOneCostItem.empty()) return;
  const auto ticket = Numbers(TableConfig::URRecruitOneCostItem);
  // The config's second number is passed as the id and its first one after it; fewer than two
  // numbers count as no tickets.
  TotalAdvItem = ticket.size() < 2 ? 0 : Root().GetItemCountById(ticket[1], ticket[0]);
}

void URRecruitPage::SetHero2D() {
  // The name is set even if the hero has no UI row; the picture and its layout then stay as they
  // were.
  heroName = std::string(TableHeroBlo::GetHeroName(RarePool().HeroId()));
  const auto* row = RarePool().CurHeroUI();
  if (!row) return;
  ShowPicture(*Hero2D, TextureType::VideoRecruit, row->heroPath);
  // A cell that doesn't hold exactly two numbers leaves the size or the place unchanged.
  const auto size = Numbers<float>(row->heroWH), place = Numbers<float>(row->heroPos);
  if (size.size() == 2) Hero2D->node.rect->SetSizeDelta({size[0], size[1]});
  if (place.size() == 2) Hero2D->node.rect->SetAnchored({place[0], place[1]});
  Hero2D->node.SetLocalScale({static_cast<float>(row->heroScaleX), static_cast<float>(row->heroScaleY), 1});
}

void URRecruitPage::OnOpenRecord() {
  const auto& records = RarePool().records;
  OpenPage<URRecruitRecordPanel>({records, static_cast<int>(records.size())});
}

// --- the stage

void URRecruitPage::OnStageReady() {
  if (!BGM->empty()) CommonAudioManager::Instance().PlayBgm(BGM);
  // Shown before the row is checked, so that the panel appears even without a hero on the stage.
  URRecruitPanelGO->SetActive(true);
  Bg->SetActive(true);

  const auto* row = RarePool().CurHeroUI();
  if (!row) return;
  Node& place = MakeNode(std::to_string(row->id), Find("/" + stage.Name()));
  // The first cell is the position and the second the rotation; a missing one counts as zero.
  const auto pose = Cells<float, float, float>(TableConfig::URRecruitHeroPosition);
  const auto vector = [&](size_t i) {
    if (i >= pose.size()) return Vec3{};
    const auto& [x, y, z] = pose[i];
    return Vec3{x, y, z};
  };
  place.SetLocalPosition(vector(0));
  place.SetLocalEuler(vector(1));
  place.Add<MutiAnimatorBinder>();
  curHeroKit = place.Add<SceneHeroShowKit>();
  // The callbacks are set before LoadURResources, so that the kit has them from the start of
  // loading.
  curHeroKit->OnShowBegin = {this, &URRecruitPage::OnShowBegin};
  curHeroKit->OnSkillCloseUpOverCompleted = [this] { SetSceneGOState(true); };
  curHeroKit->OnWinCameraShowCompleted = {this, &URRecruitPage::OnWinCameraShowCompleted};
  curHeroKit->LoadURResources(row->id, row->SailorSkillId);
}

// Whoever won the hero before the stage was ready gets the results at once.
void URRecruitPage::OnGetURShowUR() {
  if (!curHeroKit || !curHeroKit->IsReady()) return EventManager::TriggerEvent(CommonEvent::ON_OnGetURShowResult);
  // Resumed by OnClickShowFullPageGO, or by DoClose if the page closes first.
  CommonAudioManager::Instance().PauseBgm();
  curHeroKit->PlayHero();
}

// The hero fights before the open sky.
void URRecruitPage::SetSceneGOState(bool isShown) const {
  const Node* root = Find("/" + stage.Name());
  // The hero hangs under the same root as the scenery, so its node is left out; without a root
  // there is nothing to switch.
  for (Node* part : root ? root->Children() : std::vector<Node*>())
    if (!curHeroKit || part != &curHeroKit->node) part->SetActive(isShown);
}

// The scene comes back when the skill's close-up is over, the background and the panel only once
// the player clicks the show away.
void URRecruitPage::OnShowBegin() {
  SetSceneGOState(false);
  Bg->SetActive(false);
  URRecruitPanelGO->SetActive(false);
  HeroShowPanelGO.SetActive(false);
}

void URRecruitPage::OnWinCameraShowCompleted() {
  const auto* row = RarePool().CurHeroUI();
  // The table writes a line break as a backslash and an n, which becomes a real one here.
  HeroShowTxt = row ? text::Replace(row->winString, "\\n", "\n") : "";
  HeroShowPanelGO.SetActive(true);
}

void URRecruitPage::OnClickShowFullPageGO() {
  HeroShowPanelGO.SetActive(false);
  CommonAudioManager::Instance().ResumeBgm();
  Bg->SetActive(true);
  URRecruitPanelGO->SetActive(true);
  RecruitCommonVideoBusiness->RePlay();
  // Releases the items that SCDoURRecruit stored, so the results open after the panel is back.
  EventManager::TriggerEvent(CommonEvent::ON_OnGetURShowResult);
}

// --- presses

void URRecruitPage::OnClickRewardOpen() { OpenPage<URRecruitRewardPanel>({RarePool().CurrentRewardProgressConfig()}); }

void URRecruitPage::OnClickGetReward() {
  const auto way = RarePool().CurrentRewardProgress();
  // nextDoTimes tells the server which reward is meant; a press before it is earned does nothing.
  if (way.canGetReward) RarePool().CSGetURRecruitSingleReward(way.nextDoTimes);
}

void URRecruitPage::OnClickPreviewOpen() {
  if (const auto& info = RarePool().info)
    OpenPage<URRecruitPreviewPanel>({info->heroShow, info->itemShow, info->heroIds});
}

void URRecruitPage::OnClickHeroDetailOpen() { OpenPage("URRecruit/HeroDetailsPanel"); }
void URRecruitPage::OnClickDesc() { OpenPage<ExplainPage>({.explainText = T("URRecruitExplain")}); }
void URRecruitPage::OnClickBuyGift() { CommonMethod::OpenRechargePageNew(RechargeEnum::Gift); }
void URRecruitPage::OnClickGoToShop() {
  OpenPage("ShoppingPage", fmt::format("queryGoodIndex={}", TableConfig::URRecruitShopItemGoodIndex));
}
