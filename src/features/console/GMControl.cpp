/*
 * Turns buttons and typed text into commands for the server and into a few local calls. DoOpen
 * fills two groups of buttons, one from OwnFunctions and one from the table behind
 * GMFunctions::All. Typed commands pass through OnButtonClick to Send, while fields that need a
 * number pass through WithNumber. Jobs of many messages are routines that pause between them.
 */
#include "features/console/GMControl.h"

#include "battle/BattlePVPTestLogic.h"
#include "data/items/BagData.h"
#include "features/bag/BagLogic.h"
#include "protocol/equipment.h"
#include "startup/device/FPSMonitorManager.h"
#include "story/PlotManager.h"
#include "tables/TableHero.h"
#include "tables/TableItem.h"

// Opened by developers: ./run --page GMPage
static PageClass<GMControl> gmControlEntry{"GMPage"};

namespace {
using GMFunctions::Send;

constexpr int breachItem = 11;  // by its sub type

// Builds one text with "#" after each command, such as "addhero 113001#addhero 113002#". Rows with
// an id above lastOwnable are left out.
std::string AddAllHeroText() {
  constexpr int lastOwnable = 121000;
  std::string text;
  for (const auto* hero : tableHeroDao.CacheList()) {
    if (hero->heroId <= lastOwnable) text += fmt::format("addhero {}#", hero->heroId);
  }
  return text;
}

// Sends a message of its own for each id, such as "additem 472003 50".
void AddFifty(std::initializer_list<int> items) {
  for (const int id : items) Send(fmt::format("additem {} 50", id));
}
void AddMoney(int amount) {
  // Currencies 1 to 5 get the same amount, in five messages.
  for (int currency = 1; currency <= 5; ++currency) Send(fmt::format("addmoney {} {}", currency, amount));
}

void AddPacket() {
  AddFifty({472003, 472004, 472005, 473003, 473004, 473005, 474003, 474004, 474005, 475003, 475004, 475005, 630006,
            630002, 630003});
  AddMoney(99999999);
  Send("addexp 999999");
  Tip("Added successfully. If needed, please restart.");
}

void AddBreachItems() {
  std::string text;
  for (const auto* item : tableItemDao.CacheList()) {
    // The matching rows are gathered into a single message.
    if (item->itemSubType == breachItem) text += fmt::format("additem {} 999 #", item->itemId);
  }
  Send(text);
}

// The log of such a fault is what is tested.
void TriggerException() { throw OutOfRange("a test of the log"); }
void TryTriggerException() {
  Guarded("a test of the log", [] { *Handle<Node>(); });
}
}

// Runs while the page is constructed, as it initialises tools. The lambdas just store the page
// here and use it when pressed.
std::vector<GMFunction> GMControl::OwnFunctions() {
  return {{"All heroes", [] { Send(AddAllHeroText()); }},
          {"SSR heroes", [this] { Run(DelayAddSSR()); }},
          {"Money", [] { AddMoney(9999999); }},
          {"A packet of things", &AddPacket},
          {"Every item, slowly",
           [this] {
             AddFifty({212001, 213001, 214001, 215001});
             AddMoney(9999999);
             Run(DelayAddAllItems());
             Send("addexp 999999");
             Tip("Delay adding start, see console in detail");
           }},
          {"Breach items", &AddBreachItems},
          {"Identify all", [this] { Run(SendIdentify()); }},
          {"Sell weak pieces", [this] { SendRecycle(); }},
          {"Frame rate", [] { FPSMonitorManager::Instance().ShowDebugWindow(); }},
          {"Fail", &TriggerException},
          {"Fail and catch", &TryTriggerException}};
}

void GMControl::DoOpen() {
  QXPage::DoOpen();
  // SetData keeps the address of the function, so both lists must stay in place while the cells
  // can be pressed: tools is a const member and All() spans a static array.
  const auto fill = [](GMUICombine& cell, const GMFunction& function) { cell.SetData(function); };
  tool.Show(tools, fill);
  button.Show(GMFunctions::All(), fill);
}

// The string is static because the browser entry in the other table reads it without having the
// page at hand.
void GMControl::OnInputFieldEndEdit() { InputFieldString = inputField->GetText(); }

void GMControl::OnButtonClick() {
  const std::string& text = inputField->GetText();
  // "addhero all" is expanded here into a command per hero; other text goes out as typed.
  Send(text == "addhero all" ? AddAllHeroText() : text);
}

template <class Number>
static void WithNumber(const InputField& field, void (*act)(Number)) {
  // Number follows from the parameter of the function passed in, so the text is parsed as the type
  // that function takes.
  const auto number = text::Parse<Number>(field.GetText());
  if (number) {
    act(*number);
  } else {
    Tip("This is not a number");
  }
}

void GMControl::OnTestFightButtonClick() { WithNumber(*uidInputField, &BattlePVPTestLogic::Fight); }
void GMControl::OnPveTestFightButtonClick() { WithNumber(*groupIdInputField, &BattlePVPTestLogic::FightPve); }
void GMControl::OnTestPlotButtonClick() {
  // The type is spelled out because a template cannot deduce Number from a lambda, which only then
  // converts to a function pointer.
  WithNumber<int>(*plotSeqIdInputField, [](int id) { PlotManager::Instance().PlayPlotSequences({.plotSeqId = id}); });
}

Routine GMControl::DelayAddAllItems() {
  for (const auto* item : tableItemDao.CacheList()) {
    Send(fmt::format("additem {} 99", item->itemId));
    co_await Seconds(0.4f);
  }
}

Routine GMControl::DelayAddSSR() {
  constexpr int first = 113001, last = 113011;
  for (int id = first; id <= last; ++id) {
    Send(fmt::format("addhero {}", id));
    co_await Seconds(0.1f);
  }
  // The stars come in a second pass, after all eleven heroes, 113001 to 113011, have been asked
  // for.
  for (int id = first; id <= last; ++id) Send(fmt::format("setHero {} starLevel 8", id));
}

Routine GMControl::SendIdentify() {
  for (const auto& cell : Bag().GetNormalItemList()) {
    // An identify value other than 0 means there is nothing left to ask for.
    if (!cell->IsEquipment() || !cell->item->equip || cell->item->equip->identify != 0) continue;
    // The answer is awaited, so the pieces are identified one after another.
    co_await Ask(msg::CSIdentifyEquipment{.equipmentGuid = cell->item->itemGuid});
    co_await Seconds(0.05f);
  }
  Log::Info("鉴定完毕");
}

void GMControl::SendRecycle() {
  constexpr double lowScore = 300;
  constexpr size_t fewHoles = 5;
  BagData::Cells weak;
  for (const auto& cell : Bag().GetNormalItemList()) {
    if (!cell->IsEquipment() || !cell->IsIdentified()) continue;
    const auto& equip = *cell->item->equip;
    // One weak point is enough: a score of 299 is sold whatever its holes, and so is a score of
    // 900 with 5 holes. A score of 300 with 6 holes stays.
    if (equip.score < lowScore || equip.holes.size() <= fewHoles) weak.push_back(cell);
  }
  if (!weak.empty()) BagLogic::SendSellCell(weak);
}
