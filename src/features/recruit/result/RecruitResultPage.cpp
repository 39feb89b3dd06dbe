/*
 * Runs the page that follows a recruit. DoOpen or GetRecruitResult stores the rewards, Begin turns
 * them into rewardHeros, and OpenAniMation presents those heroes one by one through RecruitScene
 * before CreateTenCards lays out the summary where one is due. The routines and the buttons talk
 * through shared flags: SetButtonsInfo sets waitsForNext, OnSureBtn answers it with nextCard, and
 * showTotalGold marks that the summary has been reached. Whatever interrupts the show calls
 * StopAll first, so that two routines don't drive the same nodes.
 */
#include "features/recruit/result/RecruitResultPage.h"

#include "common/Sounds.h"
#include "data/common/Qualities.h"
#include "data/items/ItemLooks.h"
#include "features/recruit/RecruitPage.h"
#include "features/recruit/scene/RecruitScene.h"
#include "features/recruit/video/VideoRecruitNetwork.h"
#include "framework/config/GameConfig.h"
#include "platform/PlatformSDK.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableItemBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "startup/loading/Curtain.h"
#include "story/dialogs/DialogManager.h"
#include "tables/TableConfig.h"
#include "tables/TablePromoteMedalInfo.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/texts/UGUIGradient.h"
#include "ui/texts/UGUIOutline.h"
#include "ui/tweens/UGUITweens.h"

using enum msg::RecruitType;

static PageClass<RecruitResultPage> recruitResultPageEntry{"RecruitResultPage", PopUp};

static VideoRecruitNetwork& Videos() { return VideoRecruitNetwork::Instance(); }

RecruitResultPageParam RecruitResultPage::Sample() {
  RecruitResultPageParam param;
  for (const int hero : {111002, 112003, 111001, 114004, 111003, 114003, 112001, 112004, 111002, 112005})
    param.rewards.push_back(msg::ItemBase{.id = hero, .type = msg::ItemBaseType::HERO, .num = 1});
  param.info = msg::RecruitInfo{.recruitType = ADVANCED,
                                .onceCost = {CommonMethod::ParseItemBaseOne(TableConfig::AdvRecruitOneCostItem)},
                                .tenCost = {CommonMethod::ParseItemBaseOne(TableConfig::OriRecruitTenCostItem)}};
  return param;
}

void RecruitResultPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<RecruitResultPageParam>();
  showTotalGold = false;
  rewards = param.rewards;
  info = param.info;
  isExchangeReward = param.isExchangeReward;
  oneRecruitCallBack = param.onClickOneRecruitCallBack;
  tenRecruitsCallBack = param.onClickTenRecruitsCallBack;
  // With isMe set, the pool and both recruit callbacks come from the video network in place of the
  // page's parameter.
  if (Videos().isMe) {
    info = Videos().recruitInfo;
    oneRecruitCallBack = {&Videos(), &VideoRecruitNetwork::OnClickOnceCard};
    tenRecruitsCallBack = {&Videos(), &VideoRecruitNetwork::OnClickTenCard};
  }
  // Chooses the panel by pool, so it has to follow the assignments to info and precede Begin,
  // whose routine hides the chosen panel.
  panelRoot->Init(PoolType());
  const int gold =
      PoolType() == NEWBIERECRUIT ? TableConfig::RookieRecruitBonusGoldSouls : TableConfig::isGiveGiftofGold;
  itemIconObjs->SetActive(PoolType() != ORIDINARY && gold == 1);
  shareBtn.SetActive(GameConfig::AuditTag == 0 && PlatformSDK::CanShare());
  MutilRecruitLogo->SetActive(false);
  SingleRecruitLogo->SetActive(false);
  tipWords->SetActive(false);
  // Puts the scene back to its first-hero state before Begin; otherwise the opening hero would
  // come in behind the curtain like a later one.
  if (auto* scene = RecruitScene::Instance()) scene->Reset();
  Begin();
}

void RecruitResultPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  StopAll();
  // StopAll may have cut the show between lowering and raising the curtain, so the hold is let go
  // here.
  curtain = {};
  if (auto* scene = RecruitScene::Instance()) scene->PlayBack();
  if (const auto page = RecruitPage::currentPage) page->ShowAgain();
}

void RecruitResultPage::GetRecruitResult(const ItemList& result, const RecruitPool& pool) {
  rewards = result;
  info = pool;
  // The page stays open between recruits, and a routine still showing the former rewards must end
  // before Begin starts another.
  StopAll();
  Run(FlashTipWords());
  Begin();
}

void RecruitResultPage::Begin() {
  GetHeroList();
  SetGetInfo();
  Run(OpenAniMation());
}

// Without pool info the type is 0, which the comparisons below treat as an ordinary case.
int RecruitResultPage::PoolType() const { return info ? int{info->recruitType} : 0; }

// --- what was won

static std::optional<RecruitHero> HeroIn(const msg::ItemBase& item) {
  // A whole hero keeps RecruitHero's defaults: no fragment, no medal, and a num of 1 whatever the
  // item says.
  if (item.type == msg::ItemBaseType::HERO) return RecruitHero{item.id};
  if (item.type != msg::ItemBaseType::ITEM) return std::nullopt;
  // Medals are looked up before fragments. A medal or a HeroDebris item that leads to no hero is
  // logged, while other items, such as coins, drop out silently.
  if (const auto* medal = tablePromoteMedalInfoDao.GetById(item.id)) {
    if (const auto* hero = TableHeroBlo::GetTableHeroByMedalId(medal->medalId))
      return RecruitHero{hero->heroId, false, true, item.num};
    Log::Error("Invalid Hero Medal Id: {}", item.id);
  } else if (const auto* hero = TableHeroBlo::GetTableHeroByfragId(item.id)) {
    return RecruitHero{hero->heroId, true, false, item.num};
  } else if (const auto* row = TableItemBlo::GetTableItem(item.id);
             row && row->category == static_cast<int>(Category::HeroDebris)) {
    Log::Error("Invalid Hero Frag Id: {}", item.id);
  }
  return std::nullopt;
}

void RecruitResultPage::GetHeroList() {
  // The result may be shorter than rewards. IsTen counts rewards, whereas the skip button and the
  // share logo go by this list.
  rewardHeros.clear();
  for (const auto& item : rewards)
    if (const auto hero = HeroIn(*item)) rewardHeros.push_back(*hero);
}

void RecruitResultPage::SetGetInfo() {
  // Searched from the back, so with several COIN3 rewards the last one supplies the number; they
  // are not added up.
  const auto gold = Find(std::views::reverse(rewards), &msg::ItemBase::type, msg::ItemBaseType::COIN3);
  const int goldNum = gold ? gold->num : 0;
  const auto text = [&] {
    switch (PoolType()) {
      case CLASSIC_SERVER_FATE:
        // Three rewards pick the text for a single recruit, any other number the one for ten.
        return rewards.size() == 3 ? T("fateRecruitResultPageLeftDownText") : T("fateRecruitResultPageLeftDownTextTen");
      case PROMOTERECRUIT: {
        const auto stones = Find(std::views::reverse(rewards), &msg::ItemBase::id, TableConfig::PromotestoneID);
        return T("PromoteRecruitSuccessTips", stones ? stones->num : 0);
      }
      case NEWBIERECRUIT: {
        const auto bonus = CommonMethod::ParseItemBaseOne(TableConfig::NewbieRecruitOneRecruitReward);
        // In this pool the text depends on the stage: the summary names the gold actually
        // received, while the heroes before it show the configured bonus of one recruit.
        if (gold && showTotalGold) return T("RookieRecruitTenSuccessTips", goldNum);
        if (gold) return T("RecruitSuccessTips", bonus.type == msg::ItemBaseType::COIN3 ? bonus.num : 0);
        break;
      }
      default:
        if (gold) return T("RecruitSuccessTips", goldNum);
    }
    return T("RecruitSuccessTips_No_Gold");
  };
  getInfo = text();
}

// --- one after the other

void RecruitResultPage::ShowStars(int count) {
  // A count of 4 lights indices 0 to 3 and turns off the rest, clearing what the previous hero
  // left.
  for (int i = 0; i < stars.Count(); ++i) stars[i].SetActive(i < count);
}

void RecruitResultPage::HideHero() {
  heroInfo->SetActive(false);
  tipWords->SetActive(false);
  isFragTip->SetActive(false);
  isMedalTip->SetActive(false);
}

// Presents the heroes in turn, and ends in the summary for the fate pool, for more than five
// rewards, or when no hero could be shown. A single recruit otherwise stops at its hero, with the
// buttons already up.
Routine RecruitResultPage::OpenAniMation() {
  bg->SetActive(false);
  panelRoot->HideSubview();
  buttonsPanel->SetActive(false);
  tipPanel->SetActive(false);
  HideHero();
  if (Videos().isMe) VideoRecruitNetwork::BeginBGM();
  // Six heroes bring the skip button, five do not.
  btnSkip.SetActive(rewardHeros.size() > 5);
  bool hasShown = false;
  // The routine is suspended inside this loop, so it walks a copy that stays valid whatever
  // happens to rewardHeros meanwhile.
  for (const RecruitHero hero : std::vector(rewardHeros)) {
    // A tap that answered the previous hero must not answer the wait for this one.
    nextCard = false;
    const auto* row = TableHeroBlo::GetTableHero(hero.heroId);
    const auto* model = row ? TableSailorModelBlo::GetTableSailorModel(row->modelId) : nullptr;
    // CreateHeroAni dereferences the model row without a test and relies on this check.
    if (!model || model->ModelRes.empty()) continue;
    const auto* scene = RecruitScene::Instance();
    // Play clears the scene's first state, so the curtain is used from the second shown hero on.
    const bool sweeps = scene && !scene->IsFirst();
    if (sweeps) {
      heroInfo->SetActive(false);
      buttonsPanel->SetActive(false);
      tipPanel->SetActive(false);
      curtain = LowerCurtain();
      co_await Seconds(1);
    }
    co_await CreateHeroAni(hero, *row);
    hasShown = true;
    if (sweeps) {
      // For heroes of quality above 1 CreateHeroAni has already let go of the curtain; this raises
      // it for the others.
      curtain = {};
      co_await Seconds(2);
    }
    // Heroes of quality 1 or less pass by themselves. CreateHeroAni has set waitsForNext through
    // SetButtonsInfo, so with five rewards or fewer nothing waits here.
    if (row->quality > 1 && waitsForNext) co_await Until([this] { return nextCard; });
  }
  // Also where few of many rewards are heroes, or nobody could come in: the way out is there.
  if (PoolType() == CLASSIC_SERVER_FATE || IsTen() || !hasShown) co_await CreateTenCards();
}

Routine RecruitResultPage::CreateHeroAni(RecruitHero hero, const TableHero& row) {
  heroInfo->SetActive(false);
  buttonsPanel->SetActive(false);
  tipPanel->SetActive(false);
  bool isFirst = false;
  if (auto* scene = RecruitScene::Instance()) {
    // Read before Play, which clears it.
    isFirst = scene->IsFirst();
    // The full entrance goes to the opening hero and to qualities above 1. A later hero of quality
    // 1 is passed on as 0, and the scene then just swaps the model.
    const bool isFull = isFirst || row.quality > 1;
    const auto* model = TableSailorModelBlo::GetTableSailorModel(row.modelId);
    scene->Play(std::string(model->ModelRes), row.modelId, hero.heroId, isFull ? row.quality : 0);
    if (isFirst) {
      co_await Seconds(scene->GetWaitTime());
    } else if (isFull) {
      // The curtain stays down for another half second while the scene exchanges models behind it.
      co_await Seconds(0.5f);
      curtain = {};
      co_await Seconds(1);
    } else {
      co_await Seconds(1);
    }
  }
  const bool isAlone = rewardHeros.size() == 1;
  // A hero who comes alone shows the panel with the gold text; among several it appears just for
  // fragments and medals.
  tipPanel->SetActive(isAlone || hero.isFrag || hero.isMedal);
  isFragTip->SetActive(hero.isFrag);
  isMedalTip->SetActive(hero.isMedal);
  heroInfo->SetActive(true);
  SetHeroInfo(row);
  CommonMethod::PlayUIAudio("Recruit_heroName");
  // Also sets waitsForNext, which OpenAniMation reads once this routine returns.
  SetButtonsInfo();
  if (isFirst) co_await Seconds(2);
}

void RecruitResultPage::SetHeroInfo(const TableHero& row) {
  struct Look {
    int quality;
    Color32 top, bottom, outline;
  };
  static constexpr Look looks[] = {{msg::HeroQuality::superiorrare, {255, 255, 206}, {255, 156, 0}, {74, 0, 0}},
                                   {msg::HeroQuality::superrare, {234, 219, 235}, {198, 154, 218}, {23, 7, 0}},
                                   {msg::HeroQuality::rare, {255, 254, 239}, {180, 180, 180}, {23, 7, 6}}};
  heroName = std::string(row.heroName);
  quality = std::string(CommonMethod::HeroQualityToString(row.quality));
  ShowStars(row.defaultStar);
  const auto* look = Find(looks, &Look::quality, row.quality);
  if (!look) return;
  heroName->node.GetOrAdd<UGUIGradient>().SetColor(look->top, look->bottom);
  heroName->node.GetOrAdd<UGUIOutline>().SetEffectColor(look->outline);
}

Routine RecruitResultPage::FlashTipWords() {
  const auto* scene = RecruitScene::Instance();
  if (!scene || !scene->IsFirst()) co_return;
  tipWords->SetActive(true);
  UGUITweenAlpha::Begin(*tipWords, 0.3f, 1);
  co_await Seconds(1);
  UGUITweenAlpha::Begin(*tipWords, 0.3f, 0);
}

// --- all of them

Routine RecruitResultPage::CreateTenCards() {
  // Set before SetGetInfo and SetButtonsInfo, since both read it to choose totals for the rookie
  // pool.
  showTotalGold = true;
  isShowSkipBtn = false;
  SetGetInfo();
  HideHero();
  bg->SetActive(true);
  tipPanel->SetActive(true);
  buttonsPanel->SetActive(false);
  if (auto* scene = RecruitScene::Instance()) scene->ClearModel();
  CommonMethod::PlayUIAudio("RecruitSkip_TenHreo");
  co_await panelRoot->ShowSubview(rewardHeros, rewards);
  // Prepares the buttons as for a hero in the middle of the show. The lines after it turn them
  // into those of the summary, where the sure button closes and recruiting again is possible, so
  // they must come later.
  SetButtonsInfo();
  btnSkip.SetActive(false);
  waitsForNext = false;
  sureText = T("info_ok");
  recruitBtn.SetActive(!isExchangeReward);
}

void RecruitResultPage::OnSkipBtn() {
  // Ends the show wherever it stands, then clears what it may have left behind: the hero's texts,
  // a lowered curtain, and a model or running tweens in the scene.
  StopAll();
  btnSkip.SetActive(false);
  HideHero();
  curtain = {};
  if (auto* scene = RecruitScene::Instance()) {
    scene->ClearModel();
    scene->Reset();
  }
  Run(CreateTenCards());
}

// --- buttons

void RecruitResultPage::SetButtonsInfo() {
  buttonsPanel->SetActive(true);
  // Ten heroes of the rookie pool read "1" while they are shown and "10" in the summary. Other
  // pools read "10" as soon as there are more than five rewards, whatever the exact number.
  const std::string count = PoolType() == NEWBIERECRUIT && showTotalGold ? std::to_string(rewardHeros.size())
                            : IsTen() && PoolType() != NEWBIERECRUIT     ? "10"
                                                                         : "1";
  itemNum = count;
  getCoinTip->SetActive(!isExchangeReward);
  // More than five rewards make the sure button lead to the next hero; CreateTenCards takes this
  // back.
  waitsForNext = IsTen();
  sureText = IsTen() ? T("Line_Resume") : T("info_ok");
  recruitText = IsTen() ? T("RecruitTen") : T("AgainRecruit");
  recruitBtn.SetActive(!IsTen() && !isExchangeReward && info);
  if (info) ShowCost(IsTen() ? info->tenCost : info->onceCost);
}

void RecruitResultPage::ShowCost(const ItemList& cost) {
  const auto price = First(cost);
  // The first entry of the cost list is shown. An empty list blanks the number and leaves the icon
  // as it was.
  costNum = price ? std::to_string(price->num) : "";
  if (!price) return;
  const auto look = CommonMethod::IconParse(price->id, price->type);
  ShowPicture(*costIcon, look.type, look.iconName);
}

void RecruitResultPage::RecruitAgain() {
  if (!IsTen()) return oneRecruitCallBack();
  tenRecruitsCallBack();
  // Makes the next ten start with the full entrance. A single recruit skips this, so its hero
  // comes in by way of the curtain.
  if (auto* scene = RecruitScene::Instance()) scene->Reset();
}

void RecruitResultPage::OnSureBtn() {
  // During the show the tap just releases the wait in OpenAniMation; the page closes once
  // waitsForNext is false.
  if (waitsForNext) {
    nextCard = true;
    return;
  }
  Close();
  DialogManager::Instance().TakeLateTaps();  // the buttons that pay for more lie below
  VideoRecruitNetwork::Instance().OnCloseResult();
}

// Clears the controls from the picture and puts a logo in, the single one for up to five heroes.
// ShowButtonPanel is the callback that undoes this.
void RecruitResultPage::Shared() {
  buttonsPanel->SetActive(false);
  tipPanel->SetActive(false);
  (rewardHeros.size() < 6 ? SingleRecruitLogo : MutilRecruitLogo)->SetActive(true);
  // Remembered before the button is hidden, so that ShowButtonPanel brings it back just where it
  // was visible.
  isShowSkipBtn = btnSkip->node.Active();
  btnSkip.SetActive(false);
  ScreenShotTool::Instance().ShareIamge(
      {.callBack = {this, &RecruitResultPage::ShowButtonPanel}, .shareType = ShareType::RECRUITE});
}

void RecruitResultPage::ShowButtonPanel(const ShareResultInfo&) {
  buttonsPanel->SetActive(true);
  tipPanel->SetActive(true);
  MutilRecruitLogo->SetActive(false);
  SingleRecruitLogo->SetActive(false);
  btnSkip.SetActive(isShowSkipBtn);
}
