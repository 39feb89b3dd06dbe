#include "platform/adverts/AdsCallbackResolver.h"

#include "common/PageShortcuts.h"
#include "common/Requests.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/player/PlayerData.h"
#include "engine/device/Desktop.h"
#include "features/adverts/AdsDataManager.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/equipment/refine/RefinePageParam.h"
#include "features/festivals/Activity3DUIPageParam.h"
#include "features/heroes/UIFormationPageParam.h"
#include "features/home_land/HomeLandData.h"
#include "features/pvp/LadderManager.h"
#include "features/welfare/ActivityWelfareParam.h"
#include "framework/switches/ModuleEnterUtility.h"
#include "framework/switches/SwitchManager.h"
#include "platform/adverts/AdvertAddress.h"
#include "platform/adverts/AdvertShare.h"
#include "platform/AIHelpTool.h"
#include "platform/PlatformSDK.h"
#include "platform/SDKChannels.h"
#include "queries/TablePageOpenRuleBlo.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "startup/loading/Curtain.h"
#include "startup/notices/AnnounceManager.h"
#include "startup/telemetry/ServerDoPointManager.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

void AdsDataManager::OnCallback(const std::string& name, const std::string& arguments) const {
  AdsCallbackResolver::OnCallback(name, arguments);
}

namespace {
// "3,12": both numbers, or none unless there are two parts. What is no number counts as 0.
std::optional<std::pair<int, int>> Pair(std::string_view args) {
  const auto parts = text::Split(args, ",");
  if (parts.size() != 2) return {};
  return std::pair(text::ParseOr(parts[0], 0), text::ParseOr(parts[1], 0));
}

void AskCustomerService(const std::string&) { AIHelpTool::Instance().CheckVipForAIHelp(); }

void OpenActivity(const std::string& args) {
  const auto [type, card] = Pair(args).value_or(std::pair(0, 1));
  OpenPage("NewActivityPage", Activity3DUIPageParam{.type = static_cast<Activity3DType>(type),
                                                    .moduleType = static_cast<msg::DailyActivityModuleType>(card),
                                                    .showNoticeEffect = true,
                                                    .playOpenEffect = false});
}

void OpenWelfare(const std::string& args) {
  const auto [family, activity] = Pair(args).value_or(std::pair(0, -1));
  if (activity == msg::ActivityType::ContinuousPay && TableConfig::UseNewRechargeUI == 1) {
    return OpenPage("ContinuousRechargePage");
  }
  if (activity == msg::ActivityType::TotalLogin && TableConfig::UseNewLoginUI == 1) return OpenPage("LoginAwardPage");
  OpenPage("ActivityWelfarePage", ActivityWelfareParam{.welfareType = family, .openType = activity});
}

void ShowAnnouncement(const std::string& args) {
  if (IsWebAddress(args)) AnnounceManager::Instance().OpenWeb(args);
}

bool RefuseOutsideSafety() {
  if (!CommonMethod::SceneTypeExistSafe_Unsafe()) return false;
  Tip(T("FieldFreedAreaTips"));
  return true;
}

void OpenWishes(const std::string&) {
  if (RefuseOutsideSafety()) return;
  CommonMethod::OpenPageAndLoadScene();
  LadderManager::Instance().CancelMatchInProgress();
  OpenPage("DriftBottleStockPage");
}

// Charging may be closed, by the server.
bool MayCharge() {
  if (!Me().isOpenCharge) GlobalLazyMessageManager::Instance().CreateGlobalPopTip("chargeNotOpen");
  return Me().isOpenCharge;
}

void OpenFirstCharge(const std::string&) {
  if (MayCharge()) OpenPage("FirstChargePage");
}

void FillScreen(const std::string& args) {
  const std::string address = AdvertAddress::ForFullScreen(args);
  if (IsWebAddress(address)) AnnounceManager::Instance().OpeniOSFullScreenWebView(address);
}

void GoToArea(const std::string& args) {
  if (const auto area = text::Parse<int>(args)) {
    AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromSceneArea(*area));
  }
}
void GoToNpc(const std::string& args) {
  if (const auto npc = text::Parse<int>(args)) CommonMethod::AutoGoToNpcAndClick(*npc);
}

bool RefuseClosed(std::string_view feature) {
  const auto& switches = SwitchManager::Instance();
  if (switches.GetSwitchStates(feature)) return false;
  switches.CreateMessagePropTips(feature);
  return true;
}

void GoHome(const std::string&) {
  const auto& switches = SwitchManager::Instance();
  if (!switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_HomeLand)) {
    return switches.SwitchConditionLimitPopTip(ModuleSwitchType::Switch_HomeLand);
  }
  if (!CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing()) {
    HomeLandData::Instance().OnPreEnterHomeLand(Me().playerId);
  }
}

void OpenActivityCopy(const std::string& args) {
  const auto kind = text::Parse<int>(args);
  if (!RefuseClosed("ActivityRaid") && kind) OpenPage("NewActivityCopyPage", *kind);
}

void OpenGamePage(const std::string& page) {
  // What developers test with is for nobody's advert.
  const auto pages = EnteredPages();
  const auto* entered = Find(pages, &EnteredPage::name, page);
  if (page == "SceneTest" || (entered && entered->Feature() == "console"))
    return Log::Warning("an advert asked for {}", page);
  if (AdsCallbackResolver::OpenPageWithRule(page, "1,2", "")) OpenPage(page);
}

void OpenPuzzleSoon(const std::string&) {
  if (!RefuseClosed("Puzzle")) CoroutineManager::Instance().Run(BehindCurtain(0.4f, [] { OpenPage("PuzzlePage"); }));
}

void OpenRecharge(const std::string& args) {
  const auto parts = text::Split(std::string_view(args), ",");
  const auto tab = static_cast<RechargeEnum>(args.empty() ? 1 : text::ParseOr(parts[0], 0));
  const int id = parts.size() > 1 ? text::ParseOr(parts[1], 0) : 0;
  ServerDoPointManager::Instance().Send(NormalPointStepType::ChargeEntry, "RechargeAds");
  if (tab == RechargeEnum::GiftGroup && id > 0) return CommonMethod::OpenRechargePageGiftGroup(id);
  CommonMethod::OpenRechargePageNew(tab, tab == RechargeEnum::MonthCard && id > 0 ? id : msg::MonthCardType::TRADE);
}

Routine OpenRecruit(int type) {
  const auto isAgreed = [](const char* why) {
    return Confirm(
        {.title = T("Team_Cancel_Match"), .content = T(why), .destorySame = true, .boxType = BoxType::TwoButtom});
  };
  if (LadderManager::Instance().IsExistenceMatchState()) {
    if (!co_await isAgreed("RecruitPause")) co_return;
    LadderManager::Instance().CancelMatchInProgress();
  } else if (AutoChessManager::Ins().cacheData.matchState == msg::AutoChessMatchState::MATCH) {
    if (!co_await isAgreed("RecruitPauseAutoChess")) co_return;
    AutoChessManager::SendCSCancelAutoChessMatch();
  }
  OpenPage("RecruitPage", type);
}
void OpenRecruitPage(const std::string& args) {
  if (!SwitchManager::Instance().GetSwitchStates("Recruit")) return Tip(CommonMethod::SwitchTipsCreate("Recruit"));
  const auto type = text::Parse<int>(args);
  if (RefuseOutsideSafety() || !type) return;
  CommonMethod::OpenPageAndLoadScene();
  CoroutineManager::Instance().Run(OpenRecruit(*type));
}

void OpenRefine(const std::string& args) {
  const auto type = text::Parse<int>(args);
  if (!RefuseClosed("EquipTab") && type) {
    OpenPage("RefinePage", RefinePageParam{.type = static_cast<RefineTabType>(*type)});
  }
}

void ShowInChannelBrowser(const std::string& args) {
  if (IsWebAddress(args)) PlatformSDK::FullScreenBrowser(args);
}

void OpenTradePermit(const std::string&) {
  if (SDKChannels::IsIOSOffical()) return CommonMethod::OpenRechargePageNew(RechargeEnum::MonthCard);
  if (MayCharge()) CommonMethod::OpenMonthCardPage(msg::MonthCardType::TRADE);
}

void OpenHeroScreen(const std::string& args) {
  const auto parts = text::Split(std::string_view(args), ",");
  const auto style = text::Parse<int>(parts[0]), tab = parts.size() > 1 ? text::Parse<int>(parts[1]) : std::nullopt;
  if (!style || !tab) return;
  OpenPage("UIFormationPage", UIFormationPageParam{.style = static_cast<FormationStyle>(*style),
                                                   .type = static_cast<FormationType>(*tab)});
}

struct Advert {
  std::string_view name;
  std::function<void(const std::string& args)> follow;
};
std::function<void(const std::string&)> ToPage(const char* page) {
  return [page](const std::string&) { OpenPage(page); };
}

const Advert adverts[] = {
    {"AIHelp", &AskCustomerService},
    {"ActivityPage", &OpenActivity},
    {"ActivityWelfarePage", &OpenWelfare},
    {"Announce", &ShowAnnouncement},
    {"CarnivalAct", ToPage("CarnivalActivityPage")},
    {"DriftBottleStockPage", &OpenWishes},
    {"FestivalActivityPage", ToPage("FestivalActivityPage")},
    {"FirstCharge", &OpenFirstCharge},
    {"FirstRecharge", &OpenFirstCharge},
    {"FullScreenWeb", &FillScreen},
    {"GoToArea", &GoToArea},
    {"GoToNPC", &GoToNpc},
    {"HomeLand", &GoHome},
    {"NewActivityCopyPage", &OpenActivityCopy},
    {"OpenGamePage", &OpenGamePage},
    {"PuzzlePage", &OpenPuzzleSoon},
    {"RechargePage", &OpenRecharge},
    {"RechargeWelfare", [](const std::string&) { CommonMethod::OpenRechargePageNew(RechargeEnum::Welfare); }},
    {"RecruitPage", &OpenRecruitPage},
    {"RefinePage", &OpenRefine},
    {"ReturnPlayer", ToPage("PlayerReturnSignInTempPage")},
    {"SDKBrowser", &ShowInChannelBrowser},
    {"ShoppingPage", [](const std::string& args) { OpenPage("ShoppingPage", args); }},
    {"TradePermitPage", &OpenTradePermit},
    {"UIFormationPage", &OpenHeroScreen},
    {"URL", [](const std::string& args) { TheDesktop().Open(AdvertAddress::ForBrowser(args)); }},
    {"WeChatShare", &AdvertShare::Offer},
    {"WeChatShare2", &AdvertShare::OfferChoice},
};
}

void AdsCallbackResolver::OnCallback(const std::string& adsName, const std::string& args) {
  CommonMethod::SendSetServerStep(adsName, args);
  if (const auto* advert = Find(adverts, &Advert::name, adsName)) advert->follow(args);
}

bool AdsCallbackResolver::OpenPageWithRule(const std::string& pageName, std::string_view customRule,
                                           std::string_view customSwitchCondition, const Callback<void(bool)>& onOpen) {
  const auto* rule = TablePageOpenRuleBlo::GetRule(pageName);
  const bool mayOpen = ModuleEnterUtility::EnterModuleCheck(rule ? rule->openRule : customRule,
                                                            rule ? rule->switchName : customSwitchCondition, true);
  onOpen(mayOpen);
  return mayOpen;
}
