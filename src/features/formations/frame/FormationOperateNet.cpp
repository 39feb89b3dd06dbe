/*
 * Sends the player's wishes about formations and layouts to the server and takes in the answers.
 * The Request methods check what the client knows, ask or tell the player where needed, and send a
 * message. They leave the player's data alone, and the handlers in Listen change it when the
 * server answers. Most handlers then trigger an event, on which pages draw themselves anew.
 */
#include "features/formations/frame/FormationOperateNet.h"

#include "common/Formations.h"
#include "common/Purchase.h"
#include "data/common/Qualities.h"
#include "data/Events.h"
#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/formations/Events.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "queries/TableItemBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/icons/SharedIcon.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<FormationOperateNet> formationOperateNetEntry;

// Used for newly opened layouts as well as upgraded ones. A layout that Role does not know is
// passed over.
static void SetLevel(int arrayId, int level, int exp) {
  const auto array = Role().GetArrayDataById(arrayId);
  if (!array) return;
  array->CurLevel = level;
  array->Exp = exp;
}

void FormationOperateNet::Listen() {
  On([](const msg::SCFormationSetCurrentIndex& reply) {
    const int index = reply.formationInfoIndex;
    // The data changes before the events go out, so that those who hear them already find the new
    // formation in Role.
    Role().UpdateCurFormation(index);
    MessageBoxManager::CreateFatalPopupWordTip(T("SetFormaitonToFight", T(fmt::format("FormationName{}", index))));
    EventManager::TriggerEvent(CommonEvent::On_SCFormationSetIndex, index);
    EventManager::TriggerEvent(CommonEvent::ON_FORMATION_CAPTAIN_CHANGE);
  });
  On([](const msg::SCExchangeFormationPos& reply) {
    Role().ExchangeFormationPos(reply.curPos, reply.targetPos);
    EventManager::TriggerEvent(CommonEvent::ON_FORMATION_CAPTAIN_CHANGE);
  });
  On([](const msg::SCExchangeAssistPos& reply) { Role().ExchangeAssistPos(reply.curPos, reply.targetPos); });
  On([](const msg::SCFormationOpenIndex& reply) {
    Role().UnlockFormation(reply.formationInfoIndex);
    EventManager::TriggerEvent(CommonEvent::On_SCFormationOpenIndex, reply.formationInfoIndex);
  });
  On([](const msg::SCOpenFormation& reply) {
    // Unlocking and levels both come before the event, because FormationOperatePageBase redraws
    // places, list and buttons as soon as it hears it.
    Role().UnlockArray(reply.formationIds);
    for (const auto& level : reply.levels) SetLevel(level->formationId, level->level, level->exp);
    EventManager::TriggerEvent(CommonEvent::On_SCOpenArray, reply.formationIds);
  });
  On([](const msg::SCFormationUplevel& reply) {
    SetLevel(reply.formationId, reply.formationLevel, reply.formationExp);
    EventManager::TriggerEvent(CommonEvent::On_Formation_Array_Upgrade);
  });
  On([](const msg::SCSetFormationAutoSkillReleaseType& reply) {
    // No event follows here, so a view that shows this setting has to read it again by itself.
    const auto formation = Role().GetFormationDataById(reply.formationInfoIndex);
    if (formation) formation->autoSkillType = reply.autoSkillReleaseType;
  });
}

void FormationOperateNet::RequestFormationOn(int formationIndex) {
  using enum ModuleSwitchType;
  if (!SwitchManager::Instance().GetSwitchStatesBySwitchType(Switch_Formations))
    return SwitchManager::Instance().SwitchConditionLimitPopTip(Switch_Formations);
  const auto formation = Role().GetFormationDataById(formationIndex);
  if (!formation) return;
  // A formation needs at least one hero to fight. GetABCD gets the index less one, so formation 1
  // passes 0.
  if (formation->GetBattleHeroCount() < 1) return Tip(T("CanNotSetToFight", CommonMethod::GetABCD(formationIndex - 1)));
  Ask(msg::CSFormationSetCurrentIndex{.formationInfoIndex = formationIndex});
}

// Formation 2 reads the first cost in the list, 3 the second and 4 the third. Where there is no
// cost entry, or it holds no item, the price is 0. Only the first item of a cost counts.
static int64_t PriceOf(int formationIndex) {
  const std::string_view fromTheThird[] = {TableConfig::formationCOpenCost, TableConfig::formationDOpenCost,
                                           TableConfig::formationEOpenCost};
  const auto* cost = At(fromTheThird, formationIndex - 2);
  const auto items = cost ? CommonMethod::ParseItemBase(*cost) : ItemList();
  return items.empty() ? 0 : items[0]->num;
}

// The parameter is taken by value, so the coroutine still has it after the caller has returned.
static Routine BuyFormation(int formationIndex) {
  const int64_t price = PriceOf(formationIndex);
  // The && keeps the order: Pay starts only after the player has agreed, and the request goes out
  // only after Pay has succeeded.
  if (co_await Confirm(MessageBox{.title = T("UnlockFormationTitle"),
                                  .content = T("UnlockFormationContent", price),
                                  .destorySame = true,
                                  .boxType = BoxType::TwoButtom}) &&
      co_await Pay(msg::ItemBaseType::DIAMOND, price))
    Ask(msg::CSFormationOpenIndex{.formationInfoIndex = formationIndex});
}

void FormationOperateNet::RequestUnlockFormation(int formationIndex) {
  const auto formation = Role().GetFormationDataById(formationIndex);
  // A formation that is unknown or already open is passed over without a question.
  if (formation && !formation->isUnlcok) CoroutineManager::Instance().Run(BuyFormation(formationIndex));
}

void FormationOperateNet::RequestArrayOn(const FormationData& data, int arrayId) {
  CommonMethod::UpdateFormation(data, arrayId);
}

void FormationOperateNet::RequestArrayUnlock(int arrayId) {
  const auto array = Role().GetArrayDataById(arrayId);
  if (!array) return;
  // The level is checked before the cost, so a player below it is not asked to pay.
  if (Me().level < array->openLevel) return Tip(T("Formation_OpenLv", array->openLevel));
  // Holds the id by value, since it may run long after this method has returned, when the box is
  // answered.
  const auto open = [arrayId] { Ask(msg::CSOpenFormation{.formationId = arrayId}); };
  if (array->openCost.empty()) return open();

  const auto items = CommonMethod::ParseItemBase(array->openCost);
  const auto* item = items.empty() ? nullptr : TableItemBlo::GetTableItem(items[0]->id);
  const auto* page = PageManager::Instance().CurrentPage();
  // The item gives the name for the texts and the page gives the node for the box. Without either
  // one nothing is asked or sent.
  if (!item || !page) return;
  const std::string name = TableTextBlo::TransferText(item->name);
  const auto pay = [=, need = items[0]] {
    // Counted when the player confirms, not when the box opens, because the bag may have changed
    // in between. If 10 are needed, 10 are enough and 9 give the tip.
    const bool has = Bag().GetItemNumInBagByItemId(item->bagType, need->id, need->type) >= need->num;
    if (has) {
      open();
    } else {
      Tip(T("someNotEnought", name));
    }
  };
  CommonMethod::GetCostWinBox(page->node, T("Lock_Formation"), T("Lock_Formation_Cost", items[0]->num, name), name,
                              *items[0], IfConfirmed(pay));
}
