/*
 * Reads the short texts that tell how a task is accepted or handed over and what it requires.
 * Fields walks through a comma-separated text and remembers whether a piece was wrong, so that
 * TaskAcceptHandOverInfo can read on and decide at the end. Conditions are parsed into a type and
 * a limit, and later compared with the player's current values through the measures table.
 */
#include "features/tasks/records/TaskAcceptHandOverInfo.h"

#include "base/Find.h"
#include "base/Text.h"
#include "data/player/PlayerData.h"
#include "features/tasks/records/TaskValueHelper.h"
#include "features/team/TeamData.h"
#include "tables/TableTextBlo.h"

namespace {
// The fields of a text, one after the other. An absent one is the fallback; one that is no number fails the whole.
class Fields {
 public:
  // The pieces are views into the text, which must outlive this object.
  explicit Fields(std::string_view text) : pieces(text::Split(text, ",")) {}

  int Take(int fallback) {
    if (next >= pieces.size()) return fallback;
    const auto number = text::Parse<int>(pieces[next++]);
    // Once set, the mark stays, so one check after the last field is enough.
    isWrong |= !number;
    return number.value_or(fallback);
  }
  template <class E>
  E TakeEnum() {
    E value;
    const int number = Take(TaskValueHelper::ENUM_VAL_INVALID);
    // An absent field isn't wrong, but a number that the enum doesn't know is. Text that is no
    // number also looks absent here, yet Take has marked it already.
    const bool isAbsent = number == TaskValueHelper::ENUM_VAL_INVALID;
    isWrong |= !TaskValueHelper::TryConvertEnum(number, "type", value) && !isAbsent;
    return value;
  }

  bool isWrong = false;

 private:
  std::vector<std::string_view> pieces;
  size_t next = 0;
};

// What a condition measures, and the key of the words for whoever fails it.
struct Measure {
  TaskGetConditionType type;
  const char* failure;
  int64_t (*have)();
};
// A condition type without an entry here holds for everybody and has no words for a refusal.
const Measure measures[] = {
    {TaskGetConditionType::Level, "text_task_get_limit_level", [] { return int64_t{Me().level}; }},
    {TaskGetConditionType::FightNum, "text_task_get_limit_fight_num", [] { return Me().PlayerFightPoint(); }},
    {TaskGetConditionType::TeamMemberNum, "text_task_get_limit_team_member_num",
     [] {
       const auto& team = Data<TeamData>().CurrentTeam();
       // Without a team the count is 0, not 1 for the player alone.
       return team ? std::ssize(team->members) : int64_t{0};
     }},
};
}

std::optional<TaskAcceptHandOverInfo> TaskAcceptHandOverInfo::TryParse(std::string_view text) {
  using enum TaskAcceptHandOverType;
  Fields fields(text);
  TaskAcceptHandOverInfo info;
  info.type = fields.TakeEnum<TaskAcceptHandOverType>();
  // Either branch takes exactly one field, which keeps the plots in their places.
  if (info.type == GotoNpcAndTalkToNpcOfType) {
    info.npcType = fields.TakeEnum<msg::NpcType>();
  } else {
    info.npcId = fields.Take(info.npcId);
  }
  // In "2,1001,0,3005,1" the plots are 0 and 3005, so 3005 is used and it plays first. A plain
  // "2,1001" is valid too and leaves the plot at -1.
  const int firstPlot = fields.Take(-1), secondPlot = fields.Take(-1);
  info.plotId = firstPlot > 0 ? firstPlot : secondPlot;
  info.plotFirst = fields.Take(0) == 1;
  return fields.isWrong || info.type == Invalid ? std::nullopt : std::optional(info);
}

std::optional<TaskGetConditionInfo> TaskGetConditionInfo::TryParse(std::string_view text) {
  const auto pieces = text::Split(text, ",");
  const auto type = text::Parse<int>(pieces[0]);
  TaskGetConditionInfo info;
  if (!type || !TaskValueHelper::TryConvertEnum(*type, "type", info.type)) return std::nullopt;
  // A type without a number gets -1, which a count of 0 or more meets.
  info.limit = -1;
  if (pieces.size() < 2) return info;
  const auto bounds = text::Split(pieces[1], "-");
  for (size_t i = 0; i < std::min<size_t>(bounds.size(), 2); ++i) {
    const auto bound = text::Parse<int>(bounds[i]);
    if (!bound) return std::nullopt;
    // Of "3,2-5" the 2 becomes the limit; the 5 has to be a number but isn't kept.
    if (i == 0) info.limit = *bound;
  }
  return info;
}

std::vector<TaskGetConditionInfo> TaskGetConditionInfo::TryParseArray(std::string_view text) {
  std::vector<TaskGetConditionInfo> all;
  for (const auto piece : text::Split(text, ";")) {
    const auto info = TryParse(piece);
    // One bad piece empties the list, and TaskLocal::CheckGetCondition takes an empty list as no
    // condition.
    if (!info) return {};
    all.push_back(*info);
  }
  return all;
}

bool TaskGetConditionInfo::Holds() const {
  const Measure* measure = Find(measures, &Measure::type, type);
  // The limit itself is enough: level 30 meets "1,30".
  return !measure || measure->have() >= limit;
}

std::string TaskGetConditionInfo::GetCantAcceptDescription() const {
  const Measure* measure = Find(measures, &Measure::type, type);
  return measure ? T(measure->failure, limit) : "";
}
