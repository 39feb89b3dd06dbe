#include "features/heroes/CharacterJoinOrLeave.h"

#include "data/items/ItemLooks.h"
#include "features/guide/QxGuideFlagManager.h"
#include "protocol/Enumerations.h"
#include "queries/TableHeroBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<CharacterJoinOrLeave> characterJoinOrLeaveEntry{"CharacterJoinOrLeave"};

void CharacterJoinOrLeave::OnEnable() {
  getEffect->SetActive(false);
  Run(SetEffectActive0());
}

Routine CharacterJoinOrLeave::SetEffectActive0() {
  co_await Seconds(time);
  getEffect->SetActive(true);
}

void CharacterJoinOrLeave::SetData(int heroId, bool isJoin) {
  m_CurHeroId = heroId;
  m_isJoin = isJoin;
  join->SetActive(isJoin);
  leave->SetActive(!isJoin);
  const auto* row = TableHeroBlo::GetTableHero(heroId);
  for (int i = 0; i < characterClass.Count(); ++i) characterClass[i].SetActive(row && row->quality == i + 1);
  if (!row) return;
  if (!row->heroName.empty()) {
    const std::string name = CommonMethod::GetCommonName(heroId, msg::ItemBaseType::HERO);
    if (name.empty()) Log::Error("未添加的奖励类型type:HERO,id:{}", heroId);
    characterName = name;
  }
  ShowFace(*characterPicture, row->heroPaint);
}

// Steps of the tutorial wait for two of them.
void CharacterJoinOrLeave::OnDisable() {
  if (!m_isJoin) return;
  auto& flags = QxGuideFlagManager::Instance();
  if (m_CurHeroId == 112002) flags.SetFlagValue("TamskEffectDone", true, false);
  if (m_CurHeroId == 112003) flags.SetFlagValue("VerelEffectDone", true, false);
}

template ClassInfo& ClassInfo::Of<CharacterJoinOrLeave>();
