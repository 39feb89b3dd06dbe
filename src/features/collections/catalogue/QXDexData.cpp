/*
 * Keeps the player's catalogue in step with the server. The full reply fills entries and values,
 * while the replies to single activations and ladder rewards patch what is already held. Red
 * points are derived from both, so these three handlers end by computing them again.
 */
#include "features/collections/catalogue/QXDexData.h"

#include "data/red_points/RedPointTips.h"
#include "data/settings/GameUserData.h"
#include "network/Talk.h"
#include "queries/TableQxDexActiveValueRewardBlo.h"
#include "queries/TableQXDexBlo.h"

static const LoginDataEntry<QXDexData> qxDexDataEntry;

using Ladder = TableQxDexActiveValueRewardBlo;

void QXDexData::Listen() {
  On([this](const msg::SCGetAllUnitAchievementInfos& reply) { Receive(reply); });
  On([this](const msg::SCGetUnitAchievementReward& reply) { Receive(reply); });
  On([this](const msg::SCGetAllUnitAchievementRewards& reply) { Receive(reply); });
  On([this](const msg::SCGetActiveValueReward& reply) { Receive(reply); });
}

void QXDexData::Receive(const msg::SCGetAllUnitAchievementInfos& reply) {
  // The values must be in place before SwitchContent, which works out the current stage from them.
  SetActiveDict(reply.activeInfos);
  entries.FillParamDict(reply);
  SwitchContent(s_CurContentType);
  SetRedPoint();
}

void QXDexData::Receive(const msg::SCGetUnitAchievementReward& reply) {
  const auto* row = TableQXDexBlo::GetData(reply.id);
  if (!row) return;
  const ContentType type{row->Type};
  // If the entries don't take the activation, neither the values nor the red points change.
  if (!entries.Activate(*row, reply.variate == 1)) return;
  if (const auto info = m_ActiveValueInfoDict.find(type); info != m_ActiveValueInfoDict.end())
    info->second.activeValue.edit() += row->Reward2;
  if (Account().isClassicServer) AddToOverview(type, row->Reward2);
  SetRedPoint();
}

// There it counts what is complete.
void QXDexData::AddToOverview(ContentType type, int value) {
  entries.AddToSummary(type, value);
  if (const auto all = m_ActiveValueInfoDict.find(ContentType::ALL); all != m_ActiveValueInfoDict.end())
    all->second.activeValue.edit() += value;
}

// This takes over the values alone; the entries keep their states until the next full reply.
void QXDexData::Receive(const msg::SCGetAllUnitAchievementRewards& reply) { SetActiveDict(reply.activeInfos); }

void QXDexData::Receive(const msg::SCGetActiveValueReward& reply) {
  const auto info = m_ActiveValueInfoDict.find(s_CurContentType);
  if (info == m_ActiveValueInfoDict.end()) return;
  info->second.rewardId = reply.currentRewardId;
  // s_CurBarID stays behind on purpose of the display: if both were 2 and the next bar is now 3,
  // the gap from 2 to 3 is what remains to be shown.
  s_LastBarID = StageOf(s_CurContentType);
  SetRedPoint();
}

void QXDexData::SetActiveDict(const std::vector<msg::Ref<msg::ActiveValueInfo>>& infos) {
  // Categories that the reply doesn't name keep their former values.
  for (const auto& info : infos) m_ActiveValueInfoDict[ContentType{*info->type}] = *info;
}

const msg::ActiveValueInfo* QXDexData::InfoOf(ContentType type) const {
  const auto found = m_ActiveValueInfoDict.find(type);
  return found == m_ActiveValueInfoDict.end() ? nullptr : &found->second;
}

int QXDexData::StageOf(ContentType type) const {
  const auto* info = InfoOf(type);
  // A negative rewardId means that the ladder is finished: with a last stage of 5 this gives 6. An
  // unknown category or reward counts as stage 1.
  if (info && info->rewardId < 0) return Ladder::GetLastBarStage(static_cast<int>(type)) + 1;
  return FieldOr(info ? Ladder::GetValueRewardData(info->rewardId) : nullptr, &TableQxDexActiveValueReward::stage, 1);
}

void QXDexData::SwitchContent(ContentType type) {
  s_CurContentType = type;
  s_CurBarID = s_LastBarID = StageOf(type);
}

int QXDexData::ActiveValue(ContentType type) const {
  const auto* info = InfoOf(type);
  return info ? +info->activeValue : 0;
}

int QXDexData::TotalActiveValue(ContentType type) const {
  const auto* info = InfoOf(type);
  if (Account().isClassicServer) return info ? +info->totalProgress : 0;
  const int id = static_cast<int>(type);
  // Capped at the last stage, so a finished ladder still shows the amount of its last bar: stage 6
  // of 5 reads bar 5.
  const auto* bar = Ladder::GetValueRewardData(id, std::min(StageOf(type), Ladder::GetLastBarStage(id)));
  return FieldOr(bar, &TableQxDexActiveValueReward::activeNum, 0);
}

bool QXDexData::CanGetActiveValueReward(ContentType type) const {
  const auto* info = InfoOf(type);
  // Not capped here: past the last stage there is no bar, so a finished ladder offers no further
  // reward.
  const bool hasBar = Ladder::GetValueRewardData(static_cast<int>(type), StageOf(type));
  return info && hasBar && info->activeValue >= TotalActiveValue(type);
}

bool QXDexData::HasRedPoint(ContentType type) const {
  // On classic servers the ladder doesn't count, and a red point comes from the entries alone.
  return entries.GetRedPointActive(type) || (!Account().isClassicServer && CanGetActiveValueReward(type));
}

void QXDexData::SetRedPoint() const {
  ShowRedPoint(msg::RedPointType::QX_DEX_UNIT, entries.HasRedTarget());
  ShowRedPoint(msg::RedPointType::QX_DEX_ACTIVE_VALUE, std::ranges::any_of(entries.All(), [this](const auto& category) {
                 return HasRedPoint(category.first);
               }));
}
