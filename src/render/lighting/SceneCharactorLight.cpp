/*
 * Gives the shaders the light for a scene's figures and decides each late frame, by the page in
 * front, whether its colour applies. Whether it is on is shared by all instances and goes through
 * `SwitchFigureColor`, whose answer keeps `SceneSHLight` in step: switching off pushes that
 * light's state, switching on pops it. Since only real changes count, pushes and pops take turns
 * however often the callers repeat themselves.
 */
#include "render/lighting/SceneCharactorLight.h"

#include "base/Text.h"
#include "engine/looks/Light.h"
#include "engine/looks/Shader.h"
#include "engine/templates/Class.h"
#include "render/lighting/SceneSHLight.h"
#include "render/tools/TakeOver.h"
#include "story/dialogs/DialogHelper.h"
#include "ui/pages/Page.h"
#include "ui/pages/PageManager.h"

static Class<SceneCharactorLight> sceneCharactorLightEntry{"SceneCharactorLight"};

namespace {
struct FigureColor {
  bool isEnableColor = false;
};

// Whether that is a change.
bool SwitchFigureColor(bool on) {
  // The exchange hands back the old state; if it equals the new one, no global is touched.
  if (std::exchange(The<FigureColor>().isEnableColor, on) == on) return false;
  TheShaderGlobals().SetNumber("EnableGlobalCharactorColor", on);
  return true;
}

const Page* PageInFront() { return PageManager::Exists() ? PageManager::Instance().CurrentPage() : nullptr; }
bool IsOneOf(const Page& page, std::initializer_list<std::string_view> names) {
  return std::ranges::count(names, page.Name()) > 0;
}
}

void SceneCharactorLight::UpdateKeyWord() const {
  TheShaderGlobals().SetKeyword("ReceiveShadow", ReceiveShadowFromScene);
  TheShaderGlobals().SetKeyword("UseCustomLightDirection", CustomDirection);
}

void SceneCharactorLight::UpdateProperty() const {
  EnableColor();
  TheShaderGlobals().SetColor("GlobalCharactorColor", *CharactorLightColor * *Intensity);
  if (CustomDirection) TheShaderGlobals().SetVector("_CustomLightDir", {Direction->x, Direction->y, Direction->z, 0});
}

void SceneCharactorLight::EnableColor() {
  if (SwitchFigureColor(true)) SceneSHLight::PopCurrentState();
}

void SceneCharactorLight::DisableColor() {
  if (!SwitchFigureColor(false)) return;
  // The push must come first, because disabling overwrites the state that it saves.
  SceneSHLight::PushCurrentState();
  SceneSHLight::DisableSHLight(false);
}

// Here and below some pages are known by name: they stand figures of their own on a stage that is lit for them, and
// nobody but this light has to know it.
bool SceneCharactorLight::NeedCustomColor() {
  const Page* page = PageInFront();
  if (!page) return true;
  if (IsOneOf(*page, {"RecruitPage", "RecruitResultPage", "RecruitPreviewPage", "TeamPage"})) return false;
  // Past this line the page is a cover, and the answer depends on what lies below it.
  if (page->Name() == "TitlePage" || page->PageType() != PageType::Cover) return true;
  std::vector<Page*> open;
  PageManager::Instance().GetActivePages(open);
  if (open.size() < 2) return true;
  // The last open page is taken as the one in front, so with three open the one below has index 1.
  const Page& below = *open[open.size() - 2];
  return below.PageType() == PageType::Cover ? !below.node.Name().contains("TeamPage") : below.ShowScene();
}

void SceneCharactorLight::TakeOver() {
  UpdateKeyWord();
  UpdateProperty();
}

void SceneCharactorLight::OnDisable() {
  // Off comes before the handover, since `UpdateProperty` of a light that takes over switches the
  // colour on again.
  DisableColor();
  UpdateKeyWord();
  LetAnotherTakeOver(*this);
}

void SceneCharactorLight::OnLateFrame() {
  const Page* page = PageInFront();
  // Without a page, or during a dialog, the colour stays as it is.
  if (!page || DialogHelper::IsDialogOpen()) return;
  const bool needsColor = NeedCustomColor();
  const bool showsWorld = page->PageType() == PageType::Cover || page->ShowScene();
  const bool isShipPage = IsOneOf(*page, {"ShipFactoryPage", "ShipPortPage", "ShipSystem", "ShipTradeDetailPage"});
  if (!isShipPage && !(showsWorld && needsColor)) return DisableColor();
  // Other pages get here only if they need the colour. A ship page may fail all three tests, and
  // then the colour is neither switched on nor off.
  if (needsColor || page->ShowScene() || page->Layer() == PageLayer::UI_Scene) EnableColor();
}

// Also one that is switched off, or it could not be switched on again.
Light* SceneCharactorLight::FindSceneMixedLight() {
  for (Light* light : FindAll<Light>()) {
    // Any name with "mix" in it will do, in upper or lower case, such as "Mixed Light". The first
    // one found wins.
    if (text::Lower(light->node.Name()).contains("mix")) return light;
  }
  return nullptr;
}

void SceneCharactorLight::DisableCurrentSceneMixedLight() {
  if (Light* light = FindSceneMixedLight()) light->SetEnabled(false);
}

void SceneCharactorLight::EnableCurrentSceneMixedLight() {
  if (Light* light = FindSceneMixedLight()) light->SetEnabled(true);
}
