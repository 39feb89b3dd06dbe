/*
 * Keeps one unit's buffs in step with the records that arrive and answers questions about them. A
 * record leads to its buff by GetBattleBuffByData, the buff mounts or unmounts, and the event goes
 * out last, once the list is up to date. The queries at the end go through Functions, which
 * gathers the functions of one kind in list order, so where a single answer is needed the buff
 * that has been listed longest gives it.
 */
#include "battle/buffs/BattleHeroBuffMgr.h"

#include "battle/BattleFactory.h"
#include "battle/buffs/functions/BuffHitFunctions.h"
#include "battle/buffs/functions/BuffParticleFunction.h"
#include "battle/buffs/functions/BuffPlayAnimFunction.h"
#include "battle/buffs/NormalBuff.h"
#include "battle/buffs/OverlayBattleBuff.h"
#include "battle/Events.h"
#include "battle/units/BattleHero.h"
#include "framework/events/EventManager.h"
#include "queries/TableBuffBlo.h"

namespace {
void Announce(GameEvent<BattleBuffBase*> event, IBuff& buff) {
  if (auto* shown = dynamic_cast<BattleBuffBase*>(&buff)) EventManager::TriggerEvent(event, shown);
}

// False for a buff that does not stack, so such a buff leaves the list at its first unmounting.
bool HasStacks(const IBuff& buff) {
  const auto* stacking = dynamic_cast<const OverlayBattleBuff*>(&buff);
  return stacking && stacking->overlayNum() > 0;
}
}

// Here and below the buff is held, since the records that come with it may change the list.
void BattleHeroBuffMgr::MountBuff(const OnBuffExport& record) {
  IBuff* known = GetBattleBuffByData(record.onBuff);
  const auto buff =
      known ? known->shared_from_this() : BattleFactory::CreateBuff(record.onBuff.buffId, record.isBuffImmediate);
  // Listed before it mounts, so that records carried out during Mount can already find it.
  if (!known) allBuffs.push_back(buff);
  buff->Mount(record);
  Announce(CommonEvent::ON_BUFF_ON, *buff);
}

void BattleHeroBuffMgr::UnMountBuff(const OffBuffExport& record) {
  IBuff* known = GetBattleBuffByData(record.offBuff);
  if (!known) return;
  const auto buff = known->shared_from_this();
  buff->UnMount(record);
  // A stacking buff stays until its last stack is gone. The local pointer keeps the buff alive for
  // the event after it has left the list.
  if (!HasStacks(*buff)) std::erase(allBuffs, buff);
  Announce(CommonEvent::ON_BUFF_OFF, *buff);
}

void BattleHeroBuffMgr::UnMountAll() {
  // Walks a copy, since UnMountBuff erases from the list.
  for (const auto& buff : std::vector(allBuffs)) {
    const auto* stacked = dynamic_cast<const OverlayBattleBuff*>(buff.get());
    const auto* single = dynamic_cast<const NormalBuff*>(buff.get());
    // A stacking buff needs one record for each of its uids, a NormalBuff one for its single uid;
    // other kinds get one record with uid 0. The uids are a copy as well, so unmounting may change
    // the buff's own.
    for (const int64_t uid : stacked ? stacked->GetBuffUids() : std::vector{single ? single->buffUid() : 0}) {
      OffBuffExport record;
      record.target = {owner.uid, owner.camp};
      record.offBuff = {buff->buffId, uid};
      UnMountBuff(record);
    }
  }
  // Drops whatever the records did not match.
  Clear();
}

void BattleHeroBuffMgr::BuffEffect(std::span<const int64_t> buffUids) {
  std::vector<IBuff*> done;
  for (const int64_t uid : buffUids) {
    IBuff* buff = GetBattleBuffByBuffUid(uid);
    // If uids 7 and 8 are stacks of one buff, the second finds it in done and is passed over;
    // unknown uids are skipped.
    if (buff && std::ranges::count(done, buff) == 0) done.emplace_back(buff)->Effect();
  }
}

void BattleHeroBuffMgr::Tick() {
  for (const auto& buff : allBuffs) buff->Tick();
}

void BattleHeroBuffMgr::ClearAllBuffParticles() {
  for (auto* particles : Functions<BuffParticleFunction>()) particles->ClearAllLastBuffParticles();
  for (auto* particles : Functions<BuffGroupParticleFunction>()) particles->ClearAllLastBuffParticles();
}

void BattleHeroBuffMgr::SetLastParticlesShown(int buffViewId, bool isShown) {
  for (const BattleBuffBase* buff : GetShownBuffs()) {
    auto* particles = buff->GetBuffFunction<BuffParticleFunction>();
    if (!particles || buff->GetDictBuffView()->BuffViewId != buffViewId) continue;
    if (isShown) {
      particles->ShowBuffLastParticles();
    } else {
      particles->HideBuffLastParticles();
    }
  }
}

void BattleHeroBuffMgr::Clear() {
  // The effects are reached through the buffs, so they must be cleared while the list still holds
  // them.
  ClearAllBuffParticles();
  allBuffs.clear();
}

bool BattleHeroBuffMgr::IsOverlayBuff(int buffId) {
  return FieldOr(TableBuffBlo::GetTableBuffViewByBuffId(buffId), &TableBuffView::IsGroup, 0) > 0;
}

IBuff* BattleHeroBuffMgr::GetBattleBuffByData(const BuffIdentity& buffData) const {
  const bool stacks = IsOverlayBuff(buffData.buffId);
  const auto found = std::ranges::find_if(allBuffs, [&](const auto& buff) {
    // Stacks share one entry, so the buff id is enough and the uid may be new; otherwise the uid
    // decides, and a stacking buff that contains it is not taken.
    if (stacks) return buff->buffId == buffData.buffId;
    return buff->IsContainBuffUid(buffData.buffUid) && !IsOverlayBuff(buff->buffId);
  });
  return found == allBuffs.end() ? nullptr : found->get();
}

IBuff* BattleHeroBuffMgr::GetBattleBuffByBuffUid(int64_t buffUid) const {
  const auto found = std::ranges::find_if(allBuffs, [&](const auto& buff) { return buff->IsContainBuffUid(buffUid); });
  return found == allBuffs.end() ? nullptr : found->get();
}

std::vector<BattleBuffBase*> BattleHeroBuffMgr::GetShownBuffs() const {
  std::vector<BattleBuffBase*> shown;
  for (const auto& buff : allBuffs) {
    if (auto* withRow = dynamic_cast<BattleBuffBase*>(buff.get())) shown.push_back(withRow);
  }
  return shown;
}

template <class F>
std::vector<F*> BattleHeroBuffMgr::Functions() const {
  std::vector<F*> functions;
  for (const BattleBuffBase* buff : GetShownBuffs()) {
    if (F* function = buff->GetBuffFunction<F>()) functions.push_back(function);
  }
  return functions;
}

bool BattleHeroBuffMgr::IsBuffAnimPausing() const {
  const auto playing = Functions<BuffPlayAnimFunction>();
  return !playing.empty() && playing.front()->IsAnimPauseing();
}

bool BattleHeroBuffMgr::IsIgonreSelectMutiRule(int rule) const {
  return std::ranges::any_of(Functions<BuffIgnoreHitViewFunction>(),
                             [&](const auto* function) { return function->IsInIgnoreSelectMutiRule(rule); });
}

std::optional<std::string_view> BattleHeroBuffMgr::ReplacedHitAniName() const {
  const auto replacing = Functions<BuffChangeHitAniNameFunction>();
  return replacing.empty() ? std::nullopt : std::optional(replacing.front()->GetReplaceAniName());
}

const HitParticleCellData* BattleHeroBuffMgr::ReplacedHitParticle() const {
  const auto replacing = Functions<BuffChangeHitPartilceFunction>();
  return replacing.empty() ? nullptr : &replacing.front()->GetChangeHitParticleCellData();
}
