/*
 * Fills one player's row during the battle and keeps it current. Show takes over the player and
 * the fight record, writes the figures, then has ShowState and ShowVoice derive the rest. OnFrame
 * runs the countdown of a sunk ship until it is over. The click handlers flip flags on the
 * player's own ship or on the row's fight record, not in the cell, and redraw the switches through
 * ShowVoice.
 */
#include "features/union_fight/views/cells/UFBattleInfinityCell.h"

#include "data/union/UnionData.h"
#include "engine/templates/Class.h"
#include "features/union_fight/pages/players/USInfoSorter.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/player.h"
#include "protocol/union_sea_fight.h"
#include "tables/TableConfig.h"
#include "tables/TableShip.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pictures/ShowPicture.h"

using enum msg::USFUnitStateType;

static Class<UFBattleInfinityCell> ufBattleCellEntry{"UFBattleInfinityCell"};

static UnionFightPlayer* OwnShip() { return UnionFightBattleCtrl::Instance().SelfPlayer; }
static bool IsPresident() {
  return static_cast<int>(Data<UnionData>().identity) == std::to_underlying(msg::UnionPlayerType::UNION_PRESIDENT);
}

void UFBattleInfinityCell::Show(const UFSortInfo& row, bool isOfOwnUnion) {
  fightPlayer = row.fightPlayer;
  fightInfo = row.fightInfo;
  // Both references are taken over before this check, so an empty row drops the previous player
  // and OnFrame and MicClick find none.
  if (!fightPlayer) return;
  isSameUnion = isOfOwnUnion;
  isPlayer = fightPlayer == OwnShip();
  const auto& display = *fightPlayer->displayInfo;
  ShowPicture(*icon, TextureType::SHIP, FieldOr(tableShipDao.GetById(fightPlayer->shipId), &TableShip::shipIcon, {}));
  nickName = display.nickName;
  fightPower = display.fightPower;
  killCountTotal = fightInfo->killCountTotal;
  deathCount = fightInfo->deathCount;
  assistCountTotal = fightInfo->assistCountTotal;
  selfBg.SetActive(isPlayer);
  ShowState();
  ShowVoice();
}

// Of the other union only losses are known.
std::string_view UFBattleInfinityCell::StateText() const {
  // This comes before the ship's state, so a sunk bot of the own union keeps the bot label and
  // ShowState starts no countdown for it.
  if (isSameUnion && fightInfo->isBot) return "uf_state6";
  switch (fightPlayer->State()) {
    case USF_UNIT_STATE_DEATH: return "uf_state1";
    case USF_UNIT_STATE_GHOST: return "uf_state2";
    case USF_UNIT_STATE_MOVING: return isSameUnion ? "uf_state3" : "";
    case USF_UNIT_STATE_GARRISON: return isSameUnion ? "uf_state4" : "";
    case USF_UNIT_STATE_BATTLING: return isSameUnion ? "uf_state5" : "";
    default: return "";
  }
}

void UFBattleInfinityCell::ShowState() {
  const auto text = StateText();
  const bool isLost = fightPlayer->State() == USF_UNIT_STATE_GHOST;
  state = text.empty() ? "" : T(text);
  isNeedCount = text == "uf_state1";
  Shadow.SetActive(isLost);
  mask->SetFill(1);
  countNum = "";
  // Runs one step at once, so a sunk ship's row does not wait a frame with a full mask and no
  // number.
  OnFrame();
}

void UFBattleInfinityCell::OnFrame() {
  if (!isNeedCount || !fightPlayer) return;
  const auto& info = fightPlayer->Fsm.GetStateInfo();
  const int64_t left = info && info->deathInfo ? info->deathInfo->resTime - ServerTimerTool::CurrentUTCJavaTime() : 0;
  // Less than a full second, or no death info, counts as over. With 12,500 ms left and ufDeadCd at
  // 20, the mask fills to 0.625 and the count reads 12.
  isNeedCount = left >= 1000;
  Shadow.SetActive(isNeedCount);
  if (!isNeedCount) {
    state = "";
    return;
  }
  mask->SetFill(TableConfig::ufDeadCd > 0 ? Clamp01(static_cast<float>(left) / 1000 / TableConfig::ufDeadCd) : 1);
  countNum = left / 1000 % 60;
}

// The president decides who of the union may speak; all others see the switches on their own row alone.
void UFBattleInfinityCell::ShowVoice() {
  const auto* own = OwnShip();
  const bool mayChange = own && (isPlayer || (IsPresident() && isSameUnion));
  // The buttons mic and canSay need opposite values of this, so at most one of them shows; both
  // lead to MicClick.
  const bool isAllowed = isPlayer ? IsPresident() || (own && own->micAuthority) : fightInfo->canOpenMic;
  speaker.SetActive(isPlayer);
  isOpenListenIn.SetActive(isPlayer && own && !own->speakerState);
  mic.SetActive(mayChange && isAllowed);
  isOpenMic.SetActive(mayChange && isAllowed && isPlayer && !own->micState);
  canSay.SetActive(mayChange && !isAllowed);
}

void UFBattleInfinityCell::SpeakerClick() {
  auto* own = OwnShip();
  if (!own) return;
  own->speakerState = !own->speakerState;
  ShowVoice();
}

void UFBattleInfinityCell::MicClick() {
  auto* own = OwnShip();
  if (!own || !fightPlayer) return;
  // On another player's row the click flips the permission and sends it off, and the row changes
  // without waiting for an answer.
  if (!isPlayer) {
    fightInfo->canOpenMic = !fightInfo->canOpenMic;
    Tell(msg::CSUSFSwitchPlayerMicState{.playerId = fightPlayer->playerId});
  } else if (IsPresident() || own->micAuthority) {
    own->micState = !own->micState;
  } else {
    return Tip(T("unionseafightover"));
  }
  ShowVoice();
}
