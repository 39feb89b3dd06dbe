#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "base/Any.h"

enum class PageLayer : uint32_t { UI_Scene, UI_Fight, UI_Normal, Count };
enum class PageType : int32_t {
  FullScreen,  // replaces what was below it
  Cover        // lies over the page that was open
};

// What a page is like. A template file may say otherwise, setting by setting.
struct PageSettings {
  PageType type = PageType::FullScreen;
  PageLayer layer = PageLayer::UI_Normal;
  bool saveToHistory = true;    // comes back when the page that replaced it closes
  bool sleeps = false;          // and is then as it was left, instead of opening anew
  bool alwaysInMemory = false;  // kept when it closes
  bool showScene = false;       // the world is drawn behind a full-screen page
  bool isShowMask = false;
  std::array<std::string_view, 2> showModules = {};
};

inline constexpr PageSettings FullPage;
inline constexpr PageSettings PopUp{.type = PageType::Cover};
inline constexpr PageSettings SleepingPopUp{.type = PageType::Cover, .sleeps = true};
inline constexpr PageSettings ScenePage{.layer = PageLayer::UI_Scene,
                                        .alwaysInMemory = true,
                                        .showScene = true,
                                        .showModules = {"JoystickModule", "MiniMapModule"}};

// By page name; the usual ones for a name that nobody entered.
const PageSettings& PageSettingsOf(std::string_view pageName);

struct EnteredPage {
  std::string name;
  PageSettings settings;
  std::string_view source{};          // the file that entered it
  Any (*blankParameter)() = nullptr;  // of a class that names its `Parameter`
  Any (*sample)() = nullptr;          // of a class with a `Sample()`
  std::string_view intended{};        // the class's `Intended`: what the check of pages shall let pass

  Any Sample() const { return sample ? sample() : Any(); }
  std::string_view Feature() const;  // the folder of its source: "bag", "battle"; "" outside of src/
};
void EnterPage(EnteredPage page);
std::vector<EnteredPage> EnteredPages();

// The last part of "UnionSLG/UnionSLGMainPage".
constexpr std::string_view PageClassName(std::string_view pageName) { return pageName.substr(pageName.rfind('/') + 1); }
