#include "framework/time/CdManager.h"

#include "base/Log.h"
#include "base/The.h"

CdManager& CdManager::Instance() { return The<CdManager>(); }

const CdManager::CDPair* CdManager::Find(CDEnum cdEnum) const {
  const auto found = std::ranges::find(cdPairs, cdEnum, &CDPair::key);
  return found == cdPairs.end() ? nullptr : &*found;
}

void CdManager::Start(CDEnum cdEnum, float cd, Callback<void()> action) {
  CDPair* pair = Find(cdEnum);
  if (!pair) pair = &cdPairs.emplace_back();
  *pair = {cdEnum, cd, false, std::move(action)};
}

void CdManager::UpdateAction(CDEnum cdEnum, Callback<void()> action) {
  if (CDPair* pair = Find(cdEnum)) pair->action = std::move(action);
}

void CdManager::Update(float delta) {
  const size_t count = cdPairs.size();  // what an action starts counts from the next step on
  for (size_t i = 0; i < std::min(count, cdPairs.size()); ++i) {
    CDPair& pair = cdPairs[i];
    if (pair.out) continue;
    if (pair.left > 0) pair.left -= delta;
    if (pair.left > 0) continue;
    pair.out = true;
    const auto action = pair.action;  // may start or reset cool-downs
    Guarded("a cool-down's end", action);
  }
}

bool CdManager::GetCdOut(CDEnum cdEnum) const {
  const CDPair* pair = Find(cdEnum);
  return !pair || pair->out;
}

int CdManager::GetRemainCD(CDEnum cdEnum) const {
  const CDPair* pair = Find(cdEnum);
  return pair ? static_cast<int>(std::ceil(pair->left)) : 0;
}

void CdManager::Reset() { cdPairs.clear(); }
