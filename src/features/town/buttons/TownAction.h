#pragma once
#include "base/Callback.h"

class BagBoxCheck;
class ExtractButtonGroup;

// What must hold before a button of the town leads anywhere. Whoever is refused is told why.
struct TownGate {
  static void TellInWords(std::string_view feature);
  static void TellCondition(std::string_view feature);

  std::string_view feature = {};  // must be open
  void (*tellWhyClosed)(std::string_view feature) = &TellInWords;
  std::string_view needsSafety = {};  // what is said to those who stand outside of the safe areas
  bool asksForSafetyFirst = false;    // of those who fail in both
  bool (*refuses)() = nullptr;        // for another reason, which it tells by itself

  bool Lets() const;

 private:
  bool IsOpen() const;
  bool IsSafe() const;
};

// Who carries the button.
struct TownPress {
  ExtractButtonGroup* group = nullptr;
  const BagBoxCheck* bag = nullptr;
};

// What a button of the town does, by the button's name. Features enter their own beside their pages:
//   static const TownAction feast{"Feast", {.feature = "Feast"}, "FeastPage"};
//   static const TownAction horn{"Horn", {}, [] { Data<HornData>().Blow(); }};
class TownAction {
 public:
  using Act = Callback<void(const TownPress&)>;
  TownAction(std::string_view name, const TownGate& gate, Act act);
  TownAction(std::string_view name, const TownGate& gate, const char* pageName);

  // False for a name that nobody has entered.
  static bool Press(std::string_view name, const TownPress& press = {});

 private:
  TownGate gate;
  Act act;
};
