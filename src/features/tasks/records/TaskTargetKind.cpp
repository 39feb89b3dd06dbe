#include "features/tasks/records/TaskTargetKind.h"

#include "base/Find.h"

namespace target_kinds {
using P = TaskTargetParams;
using enum TargetType;
using enum TaskTargetKind::Traits;

template <auto Field>
static void ReadInto(P& params, const TaskValueHelper::Text& text) {
  TaskValueHelper::TryParse(text, "param", params.*Field);
}
template <auto Field>
constexpr TaskTargetKind::Read To = &ReadInto<Field>;

constexpr TaskTargetKind::Read none = nullptr;
constexpr auto npc = To<&P::npcId>, item = To<&P::itemId>, area = To<&P::sceneAreaId>, plot = To<&P::plotSeqId>,
               count = To<&P::totalProgress>, raid = To<&P::raidId>, enemies = To<&P::sceneEnemyGroupId>,
               resource = To<&P::resDetailId>, region = To<&P::regionId>, millis = To<&P::timeMillis>,
               plotFirst = To<&P::plotFirst>, words = To<&P::dialogContent>;

static void ReadCollectionType(P& params, const TaskValueHelper::Text& text) {
  if (!TaskValueHelper::TryParse(text, "collectionType", params.collectionType))
    params.collectionType = TaskCollectType::RESOURCE;
}

constexpr std::array<TaskTargetKind::Read, 5> chat{plot, plotFirst, To<&P::manual>, To<&P::hideDialogChoice>};

static const TaskTargetKind all[] = {
    {PLAYER_LEVEL, none, count},
    {USE_ITEM_SPECIAL, item, none, {area}, Item | Area},
    {TEAM_POWER, none, count},
    {PASS_RAID_FIRST, raid, none, {plot, npc, words}, Npc | CustomDialog | AutoFinish},
    {PASS_RAID_NUM, raid, count, {npc}, PublishesNpc | PublishesNpcGoal},
    {FRIEND_NUM, none, count},
    {HAND_OVER_ITEM, item, count, {npc}, Item | Npc | AutoFinish},
    {KILL_MONSTER, enemies, count, {area}, PublishesMonster | PublishesArea},
    {COLLECT_ITEM, item, count, {area, &ReadCollectionType, resource}, PublishesItem},
    {CHAT_WITH_NPC, npc, none, chat, Npc},
    {KILL_MONSTER_DROP_ITEM, item, count, {enemies, area}, PublishesMonster | Item},
    {PATROL, area, none, {millis}, Area},
    {GO_TO, area, none, {plot, plotFirst}, Area},
    {KILL_SINGLE_MONSTER, enemies, count, {area}, PublishesMonster | Area},
    {KILL_MONSTER_BY_NPC, enemies, count, {npc}, Npc | CustomDialog | AutoFinish},
    {CONVOY_NPC_START, npc, To<&P::createNpcId>, {plot}, Npc | AutoFinish},
    {CONVOY_NPC_END, npc, none, {plot}, Npc | AutoFinish},
    {PASS_SAIL_LOG_TIMES, none, count},
    {HAND_OVER_EQUIP,
     npc,
     count,
     {To<&P::equipPosition>, To<&P::equipQuality>, To<&P::equipUseLevel>},
     Npc | CustomDialog},
    {HAND_OVER_ITEM_CHOICE, item, count, {npc}, Item | Npc | CustomDialog},
    {PASS_SPECIAL_SAIL_LOG_TIMES, To<&P::sailLogEpisodeId>, count},
    {GO_TO_DO, area, millis, {To<&P::actionName>, To<&P::actionText>, To<&P::actionIconType>}, Area},
    {PASS_ANY_RAID_TIMES,
     raid,
     count,
     {To<&P::raidType>, none, npc, plot, words},
     PublishesNpc | IsAtNpc | CustomDialog},
    {JOIN_UNION},
    {PASS_ANY_ACTION_TIMES, To<&P::actionType>, count},
    {REACH_TARGET_REPUTATION, region, count},
    {GET_TARGET_REPUTATION, region, count},
    {PASS_TOWN_RUN_MAP, To<&P::targetTownRunMapId>, none, {area}, PublishesRunMap},
    {COLLECT_ITEM_BY_ACTIVITY},
    {COMPLETE_ONE_OPERATION, none, count},
    {CHAT_WITH_FRIEND_NPC, npc, none, chat, Npc},
    {CHAT_WITH_MY_NPC, npc, none, chat, Npc},
    {GATHER_FRIEND_RESOURCE, item, count, {area, none, resource}, PublishesItem},
    {GATHER_MY_RESOURCE, item, count, {area, none, resource}, PublishesItem},
    {HOMELAND_PRODUCE_TIMES},
    {HOMELAND_ROB_TIMES},
    {HAND_OVER_FRIENT_ITEM, item, count, {npc}, Item | Npc | AutoFinish},
    {HAND_OVER_MY_ITEM, item, count, {npc}, Item | Npc | AutoFinish},
    {GUIDE, To<&P::isOptionalGuide>},
};
}

bool TaskTargetKind::Counts() const { return param2 == target_kinds::count; }

const TaskTargetKind* TaskTargetKind::Of(int targetType) {
  return Find(target_kinds::all, &TaskTargetKind::type, targetType);
}
