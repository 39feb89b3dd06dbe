/*
 * Runs the recruiting page: it enters the tavern scene, waits for the pools of RecruitManager,
 * picks a tab and shows that pool. DoOpen starts the request and the scene side by side, and
 * ShowWhenTold goes on to ShowUI when both are through. From then on a tab goes through
 * OnClickTab, which checks the pool and sets selectTab, to SetTabContent, which draws it. Draw
 * results arrive as events and are handed to the result page. Opened for VIDEORECRUIT, the page
 * only hosts the film page. DoClose takes down what opening and the tabs have put up.
 */
#include "features/recruit/RecruitPage.h"

#include "assets/AssetManager.h"
#include "common/Walks.h"
#include "data/items/ItemLooks.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "data/settings/GameUserData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/pvp/LadderManager.h"
#include "features/recruit/Events.h"
#include "features/recruit/RecruitPreviewPage.h"
#include "features/recruit/RecruitUtility.h"
#include "features/recruit/result/RecruitResultPage.h"
#include "features/recruit/scene/RecruitScene.h"
#include "features/recruit/video/VideoRecruitNetwork.h"
#include "features/recruit/video/VideoRecruitPage.h"
#include "features/rewards/ShowReceived.h"
#include "features/town/buttons/TownAction.h"
#include "framework/audio/AudioTool.h"
#include "framework/audio/CommonAudioManager.h"
#include "protocol/recruit.h"
#include "protocol/shop.h"
#include "queries/TableHeroBlo.h"
#include "startup/GameMain.h"
#include "startup/loading/Curtain.h"
#include "story/Events.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/red_points/RedPointCheckMethod.h"
#include "ui/shared_pages/ExplainPage.h"
#include "ui/widgets/Spawn.h"

using enum msg::RecruitType;

static PageClass<RecruitPage> recruitPageEntry{"RecruitPage", FullPage, {{"GoToShop", &RecruitPage::GoToShop}}};

// A match that is looked for is called off first.
static void AskToLeaveMatch(std::string_view question, Callback<void()> leave) {
  // Both steps hang on the confirmation, and leave() comes first, so the search is called off
  // before the page opens.
  MessageBoxManager::CreateMessageBox({.title = T("Team_Cancel_Match"),
                                       .content = T(question),
                                       .callback = IfConfirmed([leave = std::move(leave)] {
                                         leave();
                                         OpenPage("RecruitPage");
                                       }),
                                       .destorySame = true,
                                       .boxType = BoxType::TwoButtom});
}

static void OpenRecruiting() {
  CommonMethod::OpenPageAndLoadScene();
  // The ladder is asked about first, so at most one question appears.
  if (LadderManager::Instance().IsExistenceMatchState()) {
    AskToLeaveMatch("RecruitPause", [] { LadderManager::Instance().CancelMatchInProgress(); });
  } else if (AutoChessManager::Ins().cacheData.matchState == msg::AutoChessMatchState::MATCH) {
    AskToLeaveMatch("RecruitPauseAutoChess", [] { AutoChessManager::SendCSCancelAutoChessMatch(); });
  } else {
    OpenPage("RecruitPage");
  }
}
static const TownAction recruitAction{
    "Recruit", {.feature = "Recruit", .needsSafety = "FieldFreedAreaTips"}, [] { OpenRecruiting(); }};

namespace {
// The words below the buttons, and the red point that goes off when the pool is seen.
struct PoolWords {
  int pool;
  const char *tip, *count;
  int redPoint;
};
// An empty tip hides the line of tips, and a redPoint of 0 means that there is none to clear. An
// empty count is either filled in by BonusCount or stays blank.
constexpr PoolWords poolWords[] = {
    {ADVANCED, "StrongRecruitTip", "2000", msg::RedPointType::ADVANCED_RECRUIT},
    {ORIDINARY, "OrdinaryRecruitTip", "1000", msg::RedPointType::ORIDINARY_RECRUIT},
    {SPECIALRECRUIT, "LimitedRecruitTip", "2000", msg::RedPointType::ADVANCED_RECRUIT},
    {OPTIONALRECRUIT, "OptionalRecruitTip", "2000", msg::RedPointType::ADVANCED_RECRUIT},
    {SUPERIORRECRUIT, "SuperiorRecruitTip", "2000", msg::RedPointType::SUPERIOR_RECRUIT},
    {PROMOTERECRUIT, "PromoteRecruitTip", "", msg::RedPointType::ADVANCED_RECRUIT},
    {NEWBIERECRUIT, "RookieRecruitTip", "2000", 0},
    {CLASSIC_CUSTOM, "ClassicCustomRewardTips", "", msg::RedPointType::ADVANCED_RECRUIT},
    {CLASSIC_LIMITED, "ClassicLimitedRewardTips", "", msg::RedPointType::ADVANCED_RECRUIT},
    {CLASSIC_SERVER_FATE, "", "", 0},
};

std::string BonusCount(const PoolWords& words) {
  // These three take their number from the tables or the texts; the others use the one written
  // above, such as 2000 for ADVANCED.
  switch (words.pool) {
    case PROMOTERECRUIT: return T("PromoteStoneNum");
    case CLASSIC_CUSTOM: return std::to_string(TableConfig::ClassicCustomRewardCount);
    case CLASSIC_LIMITED: return std::to_string(TableConfig::ClassicLimitedRewardCount);
    default: return words.count;
  }
}

bool GivesGold(int pool) {
  // The ordinary pool gives no gold whatever the tables say, and NEWBIERECRUIT has a switch of its
  // own.
  if (pool == ORIDINARY) return false;
  return (pool == NEWBIERECRUIT ? TableConfig::RookieRecruitBonusGoldSouls : TableConfig::isGiveGiftofGold) == 1;
}

RecruitManager& Pools() { return RecruitManager::Instance(); }
}

// --- opening and closing

void RecruitPage::DoOpen() {
  QXPage::DoOpen();
  // Points here only until DoClose, which sets it back to null.
  currentPage = this;
  // 0 stands for no tab yet; ShowUI, ShowAgain and HighlightTab test for it.
  selectTab = 0;
  // Hidden until ShowWhenTold has both the scene and the answer.
  root->SetActive(false);
  On(CommonEvent::RECRUIT_GET_RESULT, &RecruitPage::GetRecruitResult);
  On(CommonEvent::RECRUIT_EXCHANGE_GET_RESULT, &RecruitPage::GetLimitedExchangeResult);
  On(CommonEvent::RECRUIT_GET_HERO, &RecruitPage::CloseRewardBox);
  On(CommonEvent::Refresh_Recruit_Item, &RecruitPage::RefreshItemNum);
  On(CommonEvent::ON_PLOT_PRE_BEGIN, &RecruitPage::GiveWay);
  On(CommonEvent::On_NpcDialogStart, &RecruitPage::GiveWay);
  On(CommonEvent::On_DialogHideTownPage, &RecruitPage::GiveWay);  // one that begins by itself, for a task
  On(CommonEvent::RRECRUIT_SUPERIOR_REWARD_RESULT, &RecruitPage::SetTabContent);
  On([](const msg::SCBuyItem&) { EventManager::TriggerEvent(CommonEvent::Refresh_Recruit_Item); });

  // Set before the page can close itself below, because DoClose calls LeaveFilms, which goes by
  // this flag.
  VideoRecruitNetwork::Instance().isMe = IsVideoPage();
  // During a scene load or a battle the tavern must not be entered; at this point nothing has been
  // asked for or loaded.
  if (AssetManager::Instance().IsLoadingScene() || GameMain::IsClientInBattle()) return Close();
  // Asked before the scene is entered, so that the two waits overlap.
  if (!IsVideoPage()) asking = Pools().SendSGetRecruitInfoMsg();
  tavern.path = TableConfig::RecruitScenePath;
  tavern.Enter(*this, {this, &RecruitPage::OnTavernReady});
}

// To a story or a talk, with the result that may lie above.
void RecruitPage::GiveWay() {
  if (PageManager::Instance().IsOpen("RecruitResultPage")) ClosePage("RecruitResultPage");
  Close();
}

void RecruitPage::OnTavernReady() { Run(ShowWhenTold()); }

// The pools may come later than the tavern.
Routine RecruitPage::ShowWhenTold() {
  // The hold lives as long as this routine, so it covers the wait for the pools as well as the
  // first drawing.
  const Hold curtain = LowerCurtain();
  // A refusal ends the wait too. If no pools are held from before, ShowUI then closes the page.
  co_await asking;
  AudioTool::Instance().LoadAndPlayBackgroundMusic("ui/BGM-recruit");
  root->SetActive(true);
  ShowUI();
}

void RecruitPage::DoReopen() {
  // Without the scene there is nothing to refresh; the first drawing comes by way of
  // OnTavernReady.
  if (RecruitScene::IsAlive()) DoRefresh();
}

void RecruitPage::DoRefresh() {
  QXPage::DoRefresh();
  if (!IsVideoPage()) asking = Pools().SendSGetRecruitInfoMsg();
  // Drops a ShowUI that still waits from an earlier refresh, so that two refreshes within half a
  // second draw once.
  CancelCalls();
  CallLater(0.5f, {this, &RecruitPage::ShowUI});
}

void RecruitPage::OnEnable() {
  // IsOpen keeps this from asking before the page has been opened. The answer only updates the
  // held pools and does not redraw the page.
  if (IsOpen() && IsOpenPool(CLASSIC_SERVER_FATE)) asking = Pools().SendSGetRecruitInfoMsg();
}

void RecruitPage::DoClose(bool immediately) {
  LeaveFilms();
  currentPage = nullptr;
  if (auto* scene = RecruitScene::Instance()) scene->HideArtCamera();
  // Read before Leave, which may change the answer. The music of the scene is put back only if the
  // tavern had been entered.
  const bool wasThere = tavern.IsThere();
  tavern.Leave();
  if (wasThere) CommonAudioManager::Instance().PlayBgm(CommonAudioSpecialNames::BGM_SCENE);
  ClearPromoteEffects();
  ShowRedPoint(msg::RedPointType::SELECT_SSR_RECRUIT, false);
  QXPage::DoClose(immediately);
}

void RecruitPage::OnClickClose() {
  RedPointCheckMethod::CheckBagRedPoint(false, msg::RedPointType::ADVANCED_RECRUIT);
  Close();
}

// --- which pool

bool RecruitPage::IsVideoPage() const { return Params().GetOr(0) == VIDEORECRUIT; }
bool RecruitPage::IsOpenPool(int recruitType) const { return bool(Pools().GetRecruitInfoByType(recruitType)); }

void RecruitPage::ShowUI() {
  if (IsVideoPage()) return SetVideoRecruitUI();
  if (Pools().recruits.empty()) {  // whoever comes from the films has not been told of them yet
    // If the answer is in and there are still no pools, none will come, so the page closes.
    // Otherwise it looks again every half second.
    if (asking.Done()) return Close();
    return CallLater(0.5f, {this, &RecruitPage::ShowUI});
  }
  LeaveFilms();
  root->SetActive(true);
  for (int i = 0; i < toggles.Count(); ++i) {
    const int pool = RecruitUtility::TypeOfButton(i);
    // The ordinary pool keeps its button even when it is not held; OnClickTab refuses the press in
    // that case.
    toggles[i].node.SetActive(pool == ORIDINARY || IsOpenPool(pool));
    // Switched off one and all, as HighlightTab only switches the chosen one on.
    toggles[i].SetQuiet(false);
  }
  // The wish comes either as RecruitOpenParams or as a bare number. 0 means none, and GetSelectTab
  // chooses instead.
  const int wish = Params().Is<RecruitOpenParams>() ? Params().Get<RecruitOpenParams>().typeToOpen : Params().GetOr(0);
  RefreshItemNum();
  OnClickTab(wish > 0 ? GetSelectTabByOpenParams(wish) : GetSelectTab());
  // On a later refresh selectTab is already set, so a refused wish keeps the earlier tab and this
  // line does nothing.
  if (selectTab == 0 && IsOpenPool(ORIDINARY)) OnClickTab(ORIDINARY);  // fate may turn the player away
  QxGuideFlagManager::Instance().SetFlagValue("NewPlayerRecruit", true, false);
}

int RecruitPage::GetSelectTab() const {
  const bool isClassic = Account().isClassicServer;
  const auto order = isClassic ? std::vector<int>{CLASSIC_CUSTOM, CLASSIC_LIMITED, CLASSIC_SERVER_FATE}
                               : std::vector<int>{OPTIONALRECRUIT, PROMOTERECRUIT, SUPERIORRECRUIT, SPECIALRECRUIT};
  // The order is the preference: with PROMOTERECRUIT and SPECIALRECRUIT both open, an account that
  // is not classic gets PROMOTERECRUIT.
  for (const int pool : order)
    if (IsOpenPool(pool)) return pool;
  // Given without a look at whether it is open; OnClickTab does that check.
  return isClassic ? ORIDINARY : ADVANCED;
}

int RecruitPage::GetSelectTabByOpenParams(int typeToOpen) const {
  const bool isClassic = Account().isClassicServer;
  // Relies on the classic pools having the highest numbers in msg::RecruitType. A type added after
  // CLASSIC_CUSTOM counts as classic here.
  const bool isOfClassic = typeToOpen >= CLASSIC_CUSTOM;
  // Not checked for being open either; OnClickTab turns a closed one down.
  if (typeToOpen == ORIDINARY || (isClassic && isOfClassic)) return typeToOpen;
  if (typeToOpen == SUPERIORRECRUIT) return IsOpenPool(typeToOpen) ? typeToOpen : ADVANCED;
  if (isClassic) return ORIDINARY;
  // For an account that is not classic, a classic type, NEWBIERECRUIT and a closed pool all lead
  // to ADVANCED.
  const bool canBeAskedFor = !isOfClassic && typeToOpen != NEWBIERECRUIT;
  return canBeAskedFor && IsOpenPool(typeToOpen) ? typeToOpen : ADVANCED;
}

std::vector<std::pair<int, RecruitTab*>> RecruitPage::Tabs() const {
  return {{ADVANCED, advancedTab.Get()},        {ORIDINARY, generalTab.Get()},
          {SPECIALRECRUIT, limitedTab.Get()},   {OPTIONALRECRUIT, optionalTab.Get()},
          {SUPERIORRECRUIT, superiorTab.Get()}, {PROMOTERECRUIT, promoteTab.Get()},
          {NEWBIERECRUIT, rookieTab.Get()}};
}

void RecruitPage::OnCreate() {
  for (int i = 0; i < toggles.Count(); ++i) {
    toggles[i].onChange.Add([this, i](bool isOn) {
      // A toggle that goes off reports a change as well, and that must not select its pool.
      if (isOn) OnClickTab(RecruitUtility::TypeOfButton(i));
    });
  }
}

void RecruitPage::OnClickTab(int recruitType) {
  if (!RecruitScene::IsAlive() || IsVideoPage()) return;
  const auto pool = Pools().GetRecruitInfoByType(recruitType);
  if (!pool) {
    Log::Error("GetRecruitInfoByType fail，服务器数据取不到，RecruitType：{}", recruitType);
    // The press has already moved the toggles, while selectTab still names the pool on show, so
    // the highlight goes back there.
    return HighlightTab();
  }
  if (recruitType == CLASSIC_SERVER_FATE) {
    const int times = FieldOr(pool->classicFateRecruitItem, &msg::ClassicFateRecruitItem::recruitTimes, 0);
    // With a threshold of 10, 9 draws are refused and 10 pass. Without a fate item the count is 0.
    if (times < TableConfig::openFateNeedGetRandomCardCount) {
      Tip(T("OpenFateNotEnoughRecruitCount", times));
      return HighlightTab();
    }
  }
  // Must come before SetTabContent, which ignores a pool whose type is not selectTab.
  selectTab = recruitType;
  HighlightTab();
  SetTabContent(pool);
}

void RecruitPage::ShowAgain() {
  node.SetActive(true);
  RefreshItemNum();
  // Goes through OnClickTab to look the pool up again, since a draw replaces the one held by
  // RecruitManager.
  if (selectTab != 0) OnClickTab(selectTab);
}

void RecruitPage::HighlightTab() {
  if (selectTab == 0) return;
  // Set quietly, because a reported change would lead back into OnClickTab, which calls this
  // method.
  toggles[static_cast<int>(RecruitUtility::GetButtonType(selectTab))].SetQuiet(true);
}

// --- what a pool shows

void RecruitPage::SetTabContent(const RecruitPool& info) {
  // This also handles RRECRUIT_SUPERIOR_REWARD_RESULT, which may bring a pool other than the one
  // on show.
  if (!info || info->recruitType != selectTab || !RecruitScene::IsAlive()) return;
  const int pool = selectTab;
  // What the last tab put up is cleared first. This has to happen before SetRecruitInfo below,
  // where the new tab can put up its own.
  ShowRebate(false, "");
  ShowDiscount("");
  ClearPromoteEffects();
  if (pool == PROMOTERECRUIT) ShowPromoteEffects();
  // Emptied so that the buttons can't start a draw from the pool shown before.
  AddBtnListener({}, {});
  top->SetTopInfo(pool);
  RefreshItemNum();

  const auto* words = Find(poolWords, &PoolWords::pool, pool);
  getWorldTips = words && *words->tip ? T(words->tip) : "";
  getNum = words ? BonusCount(*words) : "";
  // ORIDINARY has a tip but gives no gold, so its line stays hidden.
  tips->SetActive(words && *words->tip && GivesGold(pool));
  bonusIcon->SetActive(pool != PROMOTERECRUIT);  // which gives stones in place of gold
  leftText = T(pool == CLASSIC_SERVER_FATE ? "ClassicServerFateRewardTips" : "Recruit_GetInfo");
  recordBtn.SetActive(pool == NEWBIERECRUIT);
  previewBtn.SetActive(pool != CLASSIC_SERVER_FATE);
  SetCostItemInfo(First(info->onceCost), First(info->tenCost));
  ShowPosters(info);

  // A loop of its own, so that the chosen tab is active and the others are gone before
  // SetRecruitInfo runs.
  for (const auto& [type, tab] : Tabs()) tab->node.SetActive(type == pool);
  for (const auto& [type, tab] : Tabs())
    if (type == pool) tab->SetRecruitInfo(info);
  if (words && words->redPoint) RedPointCheckMethod::CheckBagRedPoint(true, words->redPoint);
}

void RecruitPage::SetCostItemInfo(const msg::Ref<msg::ItemBase>& once, const msg::Ref<msg::ItemBase>& ten) {
  const auto show = [](const msg::Ref<msg::ItemBase>& cost, Text& count, TextureKit& icon) {
    // A pool without such a cost gets a blank number, and its icon is left untouched.
    count.SetMain(cost ? std::to_string(cost->num) : "");
    if (!cost) return;
    const auto look = CommonMethod::IconParse(cost->id, cost->type);
    ShowPicture(icon, look.type, look.iconName);
  };
  show(once, *onceCostNum, *onceItemIcon);
  show(ten, *tenCostNum, *tenItemIcon);
}

void RecruitPage::ShowPosters(const RecruitPool& info) const {
  auto* scene = RecruitScene::Instance();
  const int pool = info->recruitType;
  // These pools show their own heroes, and CLASSIC_LIMITED only the featured one. The posters of a
  // special card come through ShowLimitedCard instead.
  if (pool == ADVANCED || pool == ORIDINARY || pool == SUPERIORRECRUIT || pool == PROMOTERECRUIT)
    return scene->SetHeroPreview(info->rewardsShow);
  if (pool == CLASSIC_LIMITED) return scene->SetHeroPreview(Pools().GetClassicLimitedUPHeroId());
  const auto wishes = pool == CLASSIC_CUSTOM ? Pools().GetHeroSelectStates() : std::vector<CustomSelectHeroState>();
  // Only a full pair is shown, the second wish first: heroes 11 and 22 are passed as 22, 11. With
  // any other number the scene keeps its posters.
  if (wishes.size() == 2) scene->SetHeroPreview(std::vector{wishes[1].heroId, wishes[0].heroId});
}

void RecruitPage::ShowPromoteEffects() {
  using namespace UIEffectResId;
  // Each effect is remembered in promoteEffects, so that ClearPromoteEffects can take it down on
  // the next tab or on closing.
  const auto play = [this](int effect, UIEffect::OnPlay onPlay = {}) {
    promoteEffects.push_back(UIEffectManager::PlayEffectImmediate(effect, effectTransform, std::move(onPlay)));
  };
  // The same effect is played twice, here and in the last call, at places mirrored about the
  // centre.
  play(EffectId_Promote_Recruit, [](Node& shown) { shown.SetLocalPosition({-580, -300, 0}); });
  play(EffectId_Promote_RecruitFire_01);
  play(EffectId_Promote_RecruitFire_02);
  play(EffectId_Promote_Recruit, [](Node& shown) { shown.SetLocalPosition({580, 300, 0}); });
}

void RecruitPage::ClearPromoteEffects() {
  // The member is emptied before the effects are cleared, so a second call finds nothing to do. An
  // entry may be null.
  for (const auto& effect : std::exchange(promoteEffects, {}))
    if (effect) effect->Clear();
}

void RecruitPage::AddBtnListener(Callback<void()> once, Callback<void()> ten) {
  oneRecruitCallBack = std::move(once);
  tenRecruitsCallBack = std::move(ten);
}

void RecruitPage::ShowLimitedCard(const msg::Ref<msg::SpecialRecruitItem>& card) {
  // Kept for ClickPreviewBtn, which lists the heroes of this card. A null card leaves the posters
  // as they are.
  CurlimitRecruInfo = card;
  if (auto* scene = RecruitScene::Instance(); scene && card) scene->SetHeroPreview(card->heroIds);
}

void RecruitPage::ShowRebate(bool isShown, const std::string& words) {
  rebateTip->SetActive(isShown);
  rebateText = words;
}

void RecruitPage::ShowDiscount(std::string_view picture) {
  buttonDiscount.SetActive(!picture.empty());
  buttonDiscount = picture;
}

void RecruitPage::RefreshItemNum() {
  top->RefreshItemNum();
  const auto pool = Pools().GetRecruitInfoByType(selectTab);
  const auto cost = pool ? First(pool->onceCost) : nullptr;
  // With selectTab at 0, or a pool without a cost, cost is null and the pennants are hidden. The
  // count below is set for other pools too, but shown for PROMOTERECRUIT alone.
  pennants.SetActive(cost && selectTab == PROMOTERECRUIT);
  if (cost) pennants = Root().GetItemCountById(cost->id, cost->type);
}

void RecruitPage::SetVideoRecruitUI() {
  root->SetActive(false);
  VideoRecruitNetwork::Instance().isMe = true;
  // A refresh comes through here again, so the film page is spawned only while none is there.
  if (VideoRecruitFather->Children().empty()) Spawn("restobundle/Pages/VideoRecruitPage", *VideoRecruitFather);
}

void RecruitPage::LeaveFilms() {
  // Lowers the flag and learns whether the films were on in one step. ShowUI and DoClose can
  // therefore both call this, and the second call does nothing.
  if (!std::exchange(VideoRecruitNetwork::Instance().isMe, false)) return;
  // Walks a copy of the list, as destroying a page takes it out of the original.
  for (Node* page : std::vector(VideoRecruitFather->Children())) DestroyNow(page);
  VideoRecruitNetwork::BeginBGM();
}

// --- results and purchases

void RecruitPage::GetLimitedExchangeResult(const msg::Ref<msg::ItemBase>& get, const RecruitPool& info) {
  // A missing item becomes an empty list, on which ShowResult just redraws the tab.
  ShowResult(get ? ItemList{get} : ItemList(), info, true);
}

void RecruitPage::ShowResult(const ItemList& get, const RecruitPool& info, bool isExchange) {
  if (get.empty()) return SetTabContent(info);
  // Hidden while the result is on show; ShowAgain makes the node active again.
  node.SetActive(false);
  const auto* open = PageManager::Instance().FindPage("RecruitResultPage");
  // A result page already on show takes the new draw itself, in place of being opened a second
  // time.
  if (open && open->node.ActiveInTree())
    return PageManager::Instance().GetPage<RecruitResultPage>()->GetRecruitResult(get, info);
  // The callbacks of the current tab go along, so that the next draw can be started from the
  // result page.
  OpenPageFor(*this, "RecruitResultPage",
              RecruitResultPageParam{get, info, isExchange, oneRecruitCallBack, tenRecruitsCallBack});
}

void RecruitPage::CloseRewardBox(const msg::Ref<msg::ItemBase>& get) {
  if (PageManager::Instance().IsOpen("SSRHeroBoxPage")) ClosePage("SSRHeroBoxPage");
  advancedTab->CloseBox();
  ShowRebate(false, "");
  if (get) ShowReceived({get});
}

void RecruitPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  // The page that lay above, such as the shop, may have changed what the player holds.
  RefreshItemNum();
}

// --- presses

void RecruitPage::ClickPreviewBtn() {
  RecruitPreviewInfo info;
  // Keeps the wanted heroes that the preview really lists, in the order of the preview: 5, 6, 7
  // with 7, 5, 9 wanted gives 5, 7.
  const auto among = [&info](const std::vector<int>& wanted) {
    for (const auto& hero : info.previews)
      if (std::ranges::count(wanted, hero->id) > 0) info.chanceUpHeroIds.push_back(hero->id);
  };
  switch (selectTab) {
    case SPECIALRECRUIT:
      // Without a card the preview stays empty, and the test at the end opens nothing.
      if (CurlimitRecruInfo) info = {CurlimitRecruInfo->herosShow, CurlimitRecruInfo->upHeroIds};
      break;
    case OPTIONALRECRUIT:
      info = {Pools().GetOptionalRecruitHeros(), Pools().GetOptionalRecruitUpHeroIds()};
      // No featured heroes means that no group has been chosen, so the player gets a tip in place
      // of the preview.
      if (info.chanceUpHeroIds.empty()) return Tip(T("Optional_Recruit_No_Selected"));
      break;
    case SUPERIORRECRUIT:
      info.previews = Pools().GetSuperiorRecruitHeros();
      // For this pool the featured heroes are found by their quality, not taken from a list of the
      // server.
      for (const auto& hero : info.previews)
        if (TableHeroBlo::GetHeroQuality(hero->id) == msg::HeroQuality::superiorrare)
          info.chanceUpHeroIds.push_back(hero->id);
      break;
    case PROMOTERECRUIT:
      info.previews = Pools().GetPromoteRecruitHeros();
      among(Pools().GetAllUPHeroId());
      break;
    case CLASSIC_CUSTOM: info = {Pools().GetClassicCustomRecruitHeros(), Pools().GetClassicCustomUPHeroId()}; break;
    case CLASSIC_LIMITED: info = {Pools().GetClassicLimitedRecruitHeros(), Pools().GetClassicLimitedUPHeroId()}; break;
    default:
      if (const auto pool = Pools().GetRecruitInfoByType(selectTab)) info.previews = pool->rewardsShow;
  }
  if (!info.previews.empty()) OpenPage<RecruitPreviewPage>(info);
}

void RecruitPage::OnDescClick() { OpenPage<ExplainPage>({.type = ExplainType::Recruit}); }

void RecruitPage::GoToShop(int index) {
  const int* goods[] = {&TableConfig::GeneralRecruitShopItemGoodIndex, &TableConfig::AdvanceRecruitShopItemGoodIndex,
                        &TableConfig::SuperiorRecruitShopItemGoodIndex, &TableConfig::PromoteRecruitShopItemGoodIndex};
  if (index == 5) return;
  // 1 takes the goods for the general recruit and 4 those for the promote recruit. Other numbers,
  // apart from 5, open the shop without choosing goods anew.
  if (index >= 1 && index <= 4) goodIndex = fmt::format("queryGoodIndex={}", *goods[index - 1]);
  OpenPage("ShoppingPage", goodIndex);
}
