/*
 * Hosts a page whose behaviour lives in a script class. DoOpen looks the class up in the script
 * module and creates an instance that is given the page; from then on presses go to the script
 * through Call, and the script works the page through the named operations below. DoClose tells
 * the script and lets the instance go. Where the module lacks the class, the page shows its
 * "nothing" node and each Call passes without effect.
 */
#include "features/festivals/daily/HotFixActivityPage.h"

#include "features/festivals/daily/MyUGUIEnhanceItem.h"
#include "startup/scripts/ILRTInstance.h"
#include "startup/scripts/ScriptCallback.h"
#include "startup/scripts/ScriptOperation.h"
#include "tables/ItemStrings.h"

// Opened by the tables that bring its script.
static PageClass<HotFixActivityPage> hotFixActivityPageEntry{"HotFixActivityPage"};

namespace {
// Find and Create both use this full name, so the class in the script module has to bear exactly
// it.
constexpr const char* logicClass = "QXHotFixDll.HotFixActivityLogic";

// The first string is the name of the operation for the script, so renaming one here breaks the
// scripts that use it. Operations without a result answer with an empty Any.
const ScriptOperation<HotFixActivityPage> viewOperation{
    "View", [](HotFixActivityPage& page, const std::string& name) { return Any(page.View(name)); }};
const ScriptOperation<HotFixActivityPage> cardsOperation{
    "ShowCards", [](HotFixActivityPage& page, const std::string& count, const Any& fill) {
      // A count that is no number means 0 cards, and a fill that is no ScriptObject becomes an
      // empty one.
      page.ShowCards(text::ParseOr(count, 0), fill.GetOr(ScriptObject()));
      return Any();
    }};
const ScriptOperation<HotFixActivityPage> rewardsOperation{"ShowRewards",
                                                           [](HotFixActivityPage& page, const std::string& items) {
                                                             page.ShowRewards(items);
                                                             return Any();
                                                           }};
const ScriptOperation<HotFixActivityPage> tabOperation{"ChooseTab",
                                                       [](HotFixActivityPage& page, const std::string& type) {
                                                         page.ChooseTab(type);
                                                         return Any();
                                                       }};
const ScriptOperation<HotFixActivityPage> saveOperation{"SaveParams",
                                                        [](HotFixActivityPage& page, const std::string& text) {
                                                          page.SaveParams(text);
                                                          return Any();
                                                        }};
const ScriptOperation<HotFixActivityPage> closeOperation{"Close", [](HotFixActivityPage& page, const std::string&) {
                                                           page.Close();
                                                           return Any();
                                                         }};
}

void HotFixActivityPage::OnCreate() {
  for (auto* button : {&dailyTask, &remaindTask}) {
    (*button)->onClick.Add([this, type = (*button)->node.Name()] { ClickBtn(type); });
  }
}

void HotFixActivityPage::DoOpen() {
  QXPage::DoOpen();
  // Fetched at each opening, so a module loaded since the last one is used.
  module = ILRTInstance::Instance().DLL();
  uiLogic = {};
  const bool hasLogic = bool(module.Find(logicClass));
  nothing.SetActive(!hasLogic);
  dailyTask.SetActive(hasLogic);
  remaindTask.SetActive(hasLogic);
  // Resets what an earlier opening left behind. It has to come before the script's DoOpen, or it
  // would wipe what the script has just set.
  ShowRewards("");
  ChooseTab("");
  if (!hasLogic) return Log::Info("no {} has arrived with the resources", logicClass);
  uiLogic = module.Create(logicClass, std::initializer_list<Any>{this});
  // A step of its own after creation: uiLogic is filled only when Create has returned, and Call
  // does nothing before that.
  Call("DoOpen");
}

void HotFixActivityPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  // The script must hear of the closing before uiLogic is emptied; the other way round Call would
  // drop the message.
  Call("DoClose", {immediately});
  uiLogic = {};
}

void HotFixActivityPage::ClickBtn(const std::string& type) { Call("ClickBtn", {type}); }

void HotFixActivityPage::Call(std::string_view method, std::initializer_list<Any> arguments) const {
  if (uiLogic) ScriptModule(module).Call(uiLogic, method, arguments);  // a copy: the script may open its page anew
}

// Names must match exactly: "title" finds its component, "Title" gives null, which the View
// operation hands to the script inside an Any.
Component* HotFixActivityPage::View(std::string_view name) const {
  const std::pair<std::string_view, Component*> views[] = {{"title", title},
                                                           {"words", words},
                                                           {"scrollView", scrollView},
                                                           {"dailyTask", dailyTask},
                                                           {"remaindTask", remaindTask}};
  const auto* found = std::ranges::find(views, name, &std::pair<std::string_view, Component*>::first);
  return found == std::end(views) ? nullptr : found->second;
}

void HotFixActivityPage::ShowRewards(const std::string& items) { rewardRoot = CommonMethod::ParseItemBase(items); }

// A name that fits neither button leaves both tabs unmarked.
void HotFixActivityPage::ChooseTab(const std::string& type) {
  daiSelect.SetActive(type == dailyTask->node.Name());
  remSelect.SetActive(type == remaindTask->node.Name());
}

void HotFixActivityPage::ShowCards(int count, ScriptObject fill) {
  constexpr int most = 50;
  scrollView->CardsAre<MyUGUIEnhanceItem>();
  // Keeps a count from the script within 0 to 50: -3 becomes 0 and 80 becomes 50.
  scrollView->allItemCount = std::clamp(count, 0, most);
  scrollView->CreateAction = ScriptCallback<void, EnhanceItem&, int>(std::move(fill));
  // The kind of card, the count and the fill action are set before this call and the start index
  // after it. Keep that order when adding settings.
  scrollView->InitEllipseModelData();
  scrollView->SetStartIndex(0);
}
