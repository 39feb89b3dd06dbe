#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "framework/events/GameEvent.h"

enum class TownPlace {
  Events,  // the strip along the top
  Folded,  // what is left of it while it is folded up
  Side,    // the column below the minimap
  Bar,     // always at hand, in the lower corner
  Menu,    // behind the button that unfolds it
  Manor,   // in the union's manor and at the feast of the spring
};

struct TownButtonOptions {
  std::string_view leads = {};       // the name of its TownAction, if that is another
  std::string_view feature = {};     // while that is closed it lies under a lock
  std::string_view existsWith = {};  // only while the game has that feature at all
  std::function<bool()> when = {};   // only while this is so
  std::string (*words)() = nullptr;  // in place of the caption
  int redPoint = 0;                  // a node of the tree of red points
  // `when` and `words` are asked anew with these, and every two seconds.
  std::vector<GameEvent<>> changesWith = {};
  std::string_view before = {};  // of a feature's: it stands beside this one of the town's, not among the first
};

// A button of the town page, shown while it has a reason to be there. Features enter their own:
//   static const TownButton feast{TownPlace::Events, "Feast", "party", "Feast", {.when = [] { return IsFeast(); }}};
// A press runs the TownAction of its name.
class TownButton {
 public:
  using Options = TownButtonOptions;
  TownButton(TownPlace place, std::string_view name, std::string_view icon, std::string_view caption,
             Options options = {});

  const TownPlace place;
  const std::string_view name, icon, caption;  // the icon is a word of content/builtin/glyphs.txt
  const Options options;

  bool IsShown() const;
  bool IsLocked() const;
  std::string_view Action() const { return options.leads.empty() ? name : options.leads; }
  void Press() const;  // tells that it is yet to come where nobody has entered its action

  static std::vector<const TownButton*> Of(TownPlace place);  // features' own by name, then the town's

 protected:
  bool isOfTown = false;
};

// A row of the town's own tables, which are in order.
struct OwnTownButton : TownButton {
  OwnTownButton(TownPlace place, std::string_view name, std::string_view icon, std::string_view caption,
                Options options)
      : TownButton(place, name, icon, caption, std::move(options)) {
    isOfTown = true;
  }
};
