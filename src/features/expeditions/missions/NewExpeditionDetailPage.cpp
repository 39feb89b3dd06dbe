/*
 * Fits MissionPage to an expedition whose conditions are either required or carry a bonus.
 * DemandOf finds the text and kind of a condition, and ShowConditions uses it to split the
 * mission's conditions into two lists. For a chosen crew the server's reply colours the required
 * lines, sets the bonuses of the others and gives the total percentage. A page that only displays
 * takes these values from the mission itself.
 */
#include "features/expeditions/missions/NewExpeditionDetailPage.h"

#include "common/PageShortcuts.h"
#include "local_servers/state/Things.h"
#include "tables/TableNewExpeditionCondition.h"
#include "tables/TableNewExpeditionExCondition.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<NewExpeditionDetailPage> newExpeditionDetailPageEntry{"TaskExecutePage_New", SleepingPopUp};

namespace {
// This id is answered by DemandOf before either table is read.
constexpr int basicPower = 0;

// Two tables know conditions; those of the second are all required.
struct Demand {
  std::string text;
  bool isRequired = false;
  // Stays 0 for required conditions, whichever table they come from.
  int classGroup = 0;
};

std::optional<Demand> DemandOf(int conditionId) {
  if (conditionId == basicPower) return Demand{T("NewExpeditionBasicCP")};
  // The first table goes before the second, so an id found in both is read from the first.
  if (const auto* row = tableNewExpeditionConditionDao.GetById(conditionId)) {
    const bool isRequired = row->requirement == 1;
    return Demand{std::string(row->conditionText), isRequired, isRequired ? 0 : row->ClassGroup};
  }
  if (const auto* row = tableNewExpeditionExConditionDao.GetById(conditionId))
    return Demand{std::string(row->descri), true};
  // An id that neither table knows yields nothing, and ShowConditions leaves that condition out.
  return {};
}
}

void NewExpeditionDetailPage::DoOpen() {
  // Subscribed before MissionPage::DoOpen, which already sends the question about heroes.
  On(&NewExpeditionDetailPage::SCGetExpeditionHerosFunc);
  On(&NewExpeditionDetailPage::SCGetMissionConditionsFunc);
  On(&NewExpeditionDetailPage::SCStartExpeditionMissionFunc);
  MissionPage::DoOpen();
}

void NewExpeditionDetailPage::ShowConditions() {
  Conditions required, bonuses;
  // Conditions without a demand are dropped here, which is why the lines below can use DemandOf
  // without checking it.
  for (const auto& condition : param.mission->expeditionConditions)
    if (const auto demand = DemandOf(condition->id)) (demand->isRequired ? required : bonuses).push_back(condition);
  // Brings the basic power to the top and keeps the others in order: ids 11, 0, 12 become 0, 11,
  // 12.
  std::ranges::stable_partition(bonuses, [](const auto& condition) { return condition->id == basicPower; });

  taskRequirementsItem.Show(required, [this](TaskDemandCell& line, const auto& condition) {
    line.SetData(condition->id, DemandOf(condition->id)->text);
    line.SetColor(param.displayOnly);
  });
  taskAdditionItem.Show(bonuses, [this](TaskDemandCell& line, const auto& condition) {
    const auto demand = DemandOf(condition->id);
    line.SetData(condition->id, demand->text, demand->classGroup);
    // Before a crew is judged each bonus stands at 0.
    line.SetBonus(param.displayOnly ? *condition->matchValue : 0);
  });
  ShowSuitability(param.displayOnly ? std::optional<int>(param.mission->matchValue) : std::nullopt);
}

void NewExpeditionDetailPage::ShowSuitability(std::optional<int> percent) {
  // The dashes mean that no crew has been judged, which is different from a result of 0%.
  suitabilityNum = percent ? fmt::format("{}%", *percent) : "——";
}

void NewExpeditionDetailPage::AskHeroes() { Ask(msg::CSGetNewExpeditionHeros{}); }

void NewExpeditionDetailPage::AskConditions(const std::vector<int64_t>& heroGuids) {
  const auto& mission = *param.mission;
  // Building the lines anew clears the colours, bonuses and percentage of the crew before, so no
  // question to the server is needed.
  if (heroGuids.empty()) return ShowConditions();  // nobody meets any
  Ask(msg::CSGetNewMissionConditions{
      .missionGuid = mission.missionGuid, .missionId = mission.missionId, .heroGuids = heroGuids});
}

void NewExpeditionDetailPage::SCGetMissionConditionsFunc(const msg::SCGetNewMissionConditions& reply) {
  if (reply.expeditionConditions.empty()) return;
  const auto answerTo = [&](const TaskDemandCell& line) {
    // Matched by id, because the lines are spread over two lists and reordered, so their places
    // say nothing about places in the reply.
    return Find(reply.expeditionConditions, &msg::NewExpeditionCondition::id, line.ConditionId());
  };
  for (const auto& line : taskRequirementsItem.Shown())
    if (const auto condition = answerTo(*line)) line->SetColor(condition->isOk == 1);
  for (const auto& line : taskAdditionItem.Shown())
    if (const auto condition = answerTo(*line)) line->SetBonus(condition->matchValue);
  // A reply can come when the crew has been emptied meanwhile; the percentage then stays blank.
  ShowSuitability(_selectHeros.empty() ? std::nullopt : std::optional<int>(reply.matchValue));
}

void NewExpeditionDetailPage::AskStart(const std::vector<int64_t>& heroGuids) {
  const auto& mission = *param.mission;
  Ask(msg::CSStartNewExpeditionMission{
      .missionGuid = mission.missionGuid, .missionId = mission.missionId, .heroGuids = heroGuids});
}

void NewExpeditionDetailPage::OnClickTip() { CommonMethod::OpenExplainPage(ExplainType::ExpeditionAdditionDesx); }

NewExpeditionDetailPage::Parameter NewExpeditionDetailPage::Sample() {
  Conditions conditions;
  // The 0 is basicPower, so the sample has at least this bonus line whatever the tables contain.
  for (const int id : {0, 1, 11, 12}) conditions.push_back(msg::NewExpeditionCondition{.id = id});
  return {.mission = msg::NewExpeditionMission{.missionId = 201,
                                               .missionGuid = 3,
                                               .state = msg::NewExpeditionState::CANACCEPT,
                                               .rewards = sample::Rewards(),
                                               .expeditionConditions = conditions},
          .level = 4};
}
