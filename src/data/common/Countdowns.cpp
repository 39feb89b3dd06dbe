#include "data/common/Countdowns.h"

#include "tables/TableTextBlo.h"

std::optional<std::string> CommonMethod::GetCountdownLevelText(int level) {
  return level < 0 ? std::nullopt : std::optional(std::to_string(level));
}

std::string CommonMethod::GetCountdownExpText(int exp) {
  if (exp == -1) return TableTextBlo::GetModuleText("countdown_exp_max");
  return fmt::format("{}{:+}", TableTextBlo::GetModuleText("countdown_exp"), exp);
}

std::string CommonMethod::GetCountdownContentText(int countdownType) {
  return TableTextBlo::GetModuleText(fmt::format("countdown_{}", countdownType));
}

std::string_view CommonMethod::GetCountdownIconName(int iconType) {
  using namespace CountDownIconType;
  static constexpr std::pair<int, std::string_view> icons[] = {
      {FIELD_FELLING, "UI_shenghuojineng_icon_famu"},   {FIELD_GATHER, "UI_shenghuojineng_icon_caiji"},
      {FIELD_FISHING, "UI_shenghuojineng_icon_diaoyu"}, {FIELD_MINING, "UI_shenghuojineng_icon_wakuang"},
      {FIELD_PVE_FIGHT, "UI_shenghuojineng_icon_daye"}, {FIELD_CURRENCY, "UI_shenghuojineng_icon_caijitongyong"},
      {SHIP_COLLECT, "UI_shenghuojineng_icon_tanxun"},  {FIREWORK_COLLECT, "UI_yuandan_yanhua"},
      {RIDE_MOUNTS, "UI_shenghuojineng_icon_zuoqi"},    {FixUnion, "UI_shenghuojineng_icon_xiuli"},
  };
  for (const auto& [type, icon] : icons) {
    if (type == iconType) return icon;
  }
  return "";
}
