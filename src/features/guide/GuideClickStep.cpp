#include "engine/cameras/Camera.h"
#include "features/guide/GuideButton.h"
#include "features/guide/GuideManagerBase.h"
#include "features/guide/GuideMaskV2.h"
#include "features/guide/GuideSteps.h"
#include "features/guide/GuideWord.h"
#include "tables/TableGuideStepExtra.h"

// Shows the step on its target, and sets the flag once that was pressed. False where it can't be shown.
using ShowStep = bool (*)(GuideStep& step, const GuideButton& button, Node* target, std::shared_ptr<bool> isPressed);

static bool LightUp(GuideStep& step, const GuideButton& button, Node* target, std::shared_ptr<bool> isPressed) {
  GuideMaskQx::Guide shown = GuideOf(step.look);
  if (button.maskType) shown.maskType = *button.maskType;
  shown.target = target;
  const bool isAnywhere = !target || button.allowStopStepClickAnyWhere;
  if (isAnywhere) shown.isRaycast = false;
  shown.clickCallback = [=, mask = &step.mask, aim = Handle(target)](PointerEvent& tap) {
    if (*isPressed || (!isAnywhere && !(aim && mask->PassOn(tap, aim.Get())))) return;
    *isPressed = true;
    mask->BlockPlayerControl();  // until the next step, so that a second tap does nothing
  };
  step.mask.ShowGuide(std::move(shown));
  return true;
}

static bool LightUpInWorld(GuideStep& step, const GuideButton& button, Node*, std::shared_ptr<bool> isPressed) {
  const auto look = GuideOf(step.look);
  const auto [x, y] = look.dialogPos;
  const Node* camera = FindTag("MainCamera");
  return GuideMaskV2::ShowGuide({.dialogWords = look.dialogContent,
                                 .dialogRect = {x, y, look.dialogSize.x, look.dialogSize.y},
                                 .isFullTransparent = look.isAlpha0,
                                 .useReplacedTransform = true,
                                 .isEnableRaycast = look.isRaycast,
                                 .relatedCamera = camera ? camera->Get<Camera>() : nullptr,
                                 .foucusObjectPath = button.path},
                                [isPressed] { *isPressed = true; });
}

// A control that goes away before it was pressed is looked for again. Words alone wait for the end of a fight.
static Routine WaitForPress(GuideStep& step, ShowStep show) {
  StopPlayer();
  GuideButton button = PrepareGuideButton(step.look.param);
  const bool hasControl = !step.look.param.empty() && step.look.param != "EmptyButton";
  const auto isPressed = std::make_shared<bool>(false);
  while (!*isPressed) {
    Handle<Node> target;
    while (hasControl ? !(target = Find(button.path)) : GuideManagerBase::WaitsForFight()) {
      step.Cover();
      if (step.TickTime()) co_return;
      co_await NextFrame();
      button.path = GuideWord::Fill(std::move(button.path));  // a new page knows only by now
    }
    if (step.look.maskType > int(GuideMaskQx::MaskType::AllLight)) co_return;
    if (!show(step, button, target.Get(), isPressed)) co_return;
    co_await Until([=] {
      const bool isLost = hasControl ? !target || !target->ActiveInTree() : GuideManagerBase::WaitsForFight();
      return *isPressed || isLost;
    });
  }
}

Routine PlayClickStep(GuideStep& step) { return WaitForPress(step, LightUp); }
Routine PlaySelect3DAreaStep(GuideStep& step) { return WaitForPress(step, LightUpInWorld); }
