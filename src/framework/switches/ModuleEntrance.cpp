#include "framework/switches/ModuleEntrance.h"

#include <map>

#include "base/Errors.h"
#include "base/Parse.h"
#include "engine/device/Preferences.h"
#include "ui/pages/PageManager.h"

static auto& Entrances() {
  static std::map<std::string, ModuleEntrance::Enter, std::less<>> entrances;
  return entrances;
}

std::string_view ModuleArguments::Text(int index) const {
  if (index < 0 || index >= Count()) throw OutOfRange(fmt::format("{} needs {} arguments", Name(), index + 1));
  return pieces[index + 1];
}

int ModuleArguments::Number(int index) const {
  const auto number = text::Parse<int>(Text(index));
  if (!number) throw BadArgument(fmt::format("{} needs a number, not \"{}\"", Name(), Text(index)));
  return *number;
}

ModuleEntrance::ModuleEntrance(std::string name, Enter enter) { Entrances()[std::move(name)] = std::move(enter); }

const ModuleEntrance::Enter* ModuleEntrance::Find(std::string_view name) {
  const auto found = Entrances().find(name);
  return found == Entrances().end() ? nullptr : &found->second;
}

namespace {
// Pages that only want to know which of their tabs to show.
struct PageWithTab : ModuleEntrance {
  explicit PageWithTab(const char* page)
      : ModuleEntrance(page, [=](const ModuleArguments& arguments) { OpenPage(page, arguments.Number(0)); }) {}
};
const PageWithTab pages[]{PageWithTab("ActivityTurnPage"),
                          PageWithTab("ActivityTurnPage_3"),  // yet to come
                          PageWithTab("NewActivityCopyPage"),
                          PageWithTab("AttainmentTaskPage"),  // yet to come
                          PageWithTab("UISeaPassPage"),       PageWithTab("ShoppingPage")};

const ModuleEntrance boss{"NewWPBossPage", [](const ModuleArguments&) { OpenPage("NewWPBossPage"); }};  // yet to come
const ModuleEntrance recruit{"RecruitPage", [](const ModuleArguments& arguments) {
                               OpenPage("RecruitPage", arguments.Count() > 0 ? text::ParseOr(arguments.Text(0), 0) : 0);
                             }};
const ModuleEntrance soulBound{"SoulBoundPage", [](const ModuleArguments&) {
                                 OpenPage("SoulBoundPage", ThePreferences().Int("FightPointToHero"));
                               }};
}
