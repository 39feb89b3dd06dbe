#include "features/welfare/player_return/PlayerReturnExpPage.h"

#include "base/Find.h"
#include "common/Journeys.h"
#include "common/SceneChecks.h"
#include "data/red_points/RedPointTips.h"
#include "features/copies/CopyPageParam.h"
#include "protocol/daily.h"

static PageClass<PlayerReturnExpPage> playerReturnExpPageEntry{"PlayerReturnExpPage", PopUp};

namespace {
using enum msg::DailyActivityModuleType;

struct ReturnModule {
  int type;
  const char *name, *icon;
};
constexpr ReturnModule returnModules[] = {{SOLO_SWEEP_TYPE, "ReturnExp_Sweep", "sweep"},
                                          {DAILY_PERSON_TASK, "ReturnExp_PersonTask", "scroll"},
                                          {DAILY_TEAM_TASK, "ReturnExp_TeamTask", "team"},
                                          {EXPEDITION_TYPE, "ReturnExp_Expedition", "compass"},
                                          {17, "ReturnExp_Field", "island"}};

std::string BonusLeft(TimeSpan left) {
  const auto red = [](int number) { return fmt::format("<color=#ba5714>{}</color>", number); };
  if (left.TotalDays() > 1) return T("titleLeftTime", left.Days(), left.Hours());
  if (left.TotalHours() > 1) return T("HourAndMinute", static_cast<int>(left.TotalHours()), left.Minutes());
  if (left.TotalMinutes() > 5) return T("Minute", left.Minutes());
  return T("MinuteAndSecond", red(left.Minutes()), red(left.Seconds()));
}
}

void ReturnModuleCell::Show(std::string_view picture, const std::string& name, const std::string& timesLeft) {
  icon = picture;
  moduleName = name;
  moduleCount = timesLeft;
}

void PlayerReturnExpPage::DoOpen() {
  QXPage::DoOpen();
  On(&PlayerReturnExpPage::OnInfo);
  Ask(msg::CSGetPlayerReturnExpBuffInfo{});
}

void PlayerReturnExpPage::OnInfo(const msg::SCGetPlayerReturnExpBuffInfo& info) {
  extraExpPercent = fmt::format("{}%", info.rate);
  module.Show(returnModules, [&](ReturnModuleCell& cell, const ReturnModule& each) {
    const auto times = Find(info.infos, &msg::DailyActiveBriefInfo::moduleIndex, each.type);
    cell.Show(each.icon, T(each.name), times ? fmt::format("{}/{}", times->leftTimes, times->totalTimes) : "");
    cell.onGo = [this, type = each.type] { OnModuleClick(type); };
  });
  if (!info.isOpen) return End();
  leftTimeLab->CountTo(info.endTime, &BonusLeft, {this, &PlayerReturnExpPage::End});
}

void PlayerReturnExpPage::End() {
  ShowRedPoint(msg::RedPointType::RETURN_EXP_BUFF, false);
  Tip(T("Activity_End"));
  Close();
}

void PlayerReturnExpPage::OnModuleClick(int type) {
  if (type == EXPEDITION_TYPE) return OpenPage("NauticaPage");
  if (type == 17) return OpenPage("FieldPreviewPage");
  if (CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing()) return;
  if (type == DAILY_PERSON_TASK) CommonMethod::GoToPersonTasks();
  if (type == DAILY_TEAM_TASK) CommonMethod::GoToCrusadeFight({this, &PlayerReturnExpPage::Close});
  if (type == SOLO_SWEEP_TYPE) OpenPage("CopyPage", CopyPageParam{});
}

void PlayerReturnExpPage::OnPlayerReturnReward() {
  Close();
  OpenPage("PlayerReturnSignInTempPage");
}
