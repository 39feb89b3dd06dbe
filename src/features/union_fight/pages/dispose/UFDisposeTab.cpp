/*
 * Fills the tab of one fight from its round record. Small helpers turn the kind of fight and its
 * state into text, and an empty result means there is nothing to say. SetDisposeTab then hides
 * what does not apply, so a tab can be filled again for another round.
 */
#include "features/union_fight/pages/dispose/UFDisposeTab.h"

#include "data/common/ChatMarkup.h"
#include "queries/TableSceneBlo.h"
#include "tables/TableTextBlo.h"

static Class<UFDisposeTab> ufDisposeTabEntry{"UFDisposeTab"};

// The index is used only for scheduled fights, where 2 goes into the title as the second. Declared
// fights show attack or defence instead, and other kinds or an unknown adType give an empty title.
static std::string SessionText(const msg::USFBattleRound& round, int index) {
  constexpr int attack = 1, defence = 2;
  if (round.fightType == msg::UnionSeaFightType::UNION_SEA_FIGHT) return T("uf_DisposeTab_Title", index);
  if (round.fightType != msg::UnionSeaFightType::UNION_DECLARE_SEA_FIGHT) return "";
  return round.adType == defence ? T("uf_DisposeTab_Defend") : round.adType == attack ? T("uf_DisposeTab_Attack") : "";
}

static std::string StateText(msg::USFBattleState state) {
  using enum msg::USFBattleState;
  switch (state) {
    case USF_WAIT_START: return T("UFDispose_WaitStart");
    case USF_IN_FIGHT: return T("UFDispose_InFight");
    case USF_FINISH_TIE: return T("UFDispose_FinishTie");
    // A win or a loss ends up here too: those have nodes of their own, and the empty text hides
    // the state label.
    default: return "";
  }
}

void UFDisposeTab::SetDisposeTab(const msg::USFBattleRound& BattleRound, int index) {
  const auto* scene = TableSceneBlo::GetTableSceneClient(BattleRound.mapId);
  BattleIcon.SetActive(scene);
  if (scene) BattleIcon = scene->sceneIcon;
  BattleSession = SessionText(BattleRound, index);
  BattleTime = ChatMarkup::OfName(BattleRound.startTime);
  BattleEnemy = ChatMarkup::OfName(BattleRound.enemyUnionName);
  // An id of 0 or less hides the label, even though its text is still set below.
  BattleEnemyServer.SetActive(BattleRound.enemyServerId > 0);
  BattleEnemyServer = T("Template_ServerName", BattleRound.enemyServerId);
  const std::string state = StateText(BattleRound.battleState);
  BattleState.SetActive(!state.empty());
  BattleState = state;
  BattleWin.SetActive(BattleRound.battleState == msg::USFBattleState::USF_FINISH_WIN);
  BattleFail.SetActive(BattleRound.battleState == msg::USFBattleState::USF_FINISH_FAIL);
}
