/*
 * Registers two components by name and builds their buttons when they are created, each on a
 * canvas below its own node. Both act on the shared shader globals. A press in ShaderLODViewer
 * only stores a level, which OnFrame then applies and displays; a press in ShaderController sets
 * its keywords at once.
 */
#include "render/tools/ShaderSwitches.h"

#include "engine/layout/Canvas.h"
#include "engine/looks/Shader.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"

namespace {
Class<ShaderLODViewer> shaderLodViewerEntry{"ShaderLODViewer"};
Class<ShaderController> shaderControllerEntry{"ShaderController"};

Node& MakeOverlay(Node& owner) {
  Node& overlay = MakeNode("overlay", &owner);
  overlay.Add<Canvas>();
  return overlay;
}

// `place` counts from the top left, downwards.
Text& MakeOverlayBox(Node& overlay, const std::string& caption, const Area& place) {
  Node& box = MakeNode(caption, &overlay);
  BlankPanel(box, {Color::white, place.Size(), BlankLook::Shape::Field});
  box.rect->SetAnchors(Vec2::up, Vec2::up);
  // Anchored positions count upwards from the corner, so y is negated: the area {0, 40, 200, 100}
  // has its centre at (100, 90) and is put at (100, -90).
  box.rect->SetAnchored({place.Center().x, -place.Center().y});
  Text& label = BlankLabel(box, caption);
  label.SetSize(14);
  return label;
}

Text& MakeOverlayButton(Node& overlay, const std::string& caption, const Area& place, Callback<void()> pressed) {
  Text& label = MakeOverlayBox(overlay, caption, place);
  label.node.Parent()->Add<Button>().onClick.Add(std::move(pressed));
  return label;
}
}

void ShaderLODViewer::OnCreate() {
  Node& overlay = MakeOverlay(node);
  current = MakeOverlayBox(overlay, "current", {0, 0, 200, 40});
  // Starts below the readout, which is 40 high, so the five buttons begin at y 40, 140, 240, 340
  // and 440.
  Area place{0, 40, 200, 100};
  for (const int level : {700, 300, 200, 150, 100}) {
    MakeOverlayButton(overlay, std::to_string(level), place, [this, level] { maxLOD = level; });
    place.y += place.height;
  }
}

void ShaderLODViewer::OnFrame() {
  // Written in each frame, so once a level is chosen, a value set elsewhere lasts only until the
  // next call.
  if (maxLOD != -1) TheShaderGlobals().maxDetail = maxLOD;
  current->SetMain(fmt::format("当前Shader LOD ：{}", TheShaderGlobals().maxDetail));
}

void ShaderController::OnCreate() {
  Node& overlay = MakeOverlay(node);
  Area place{0, 0, 100, 40};
  for (Pair* pair : {&scale, &mirror, &mesh}) {
    const char* caption = pair->isOn ? pair->off : pair->on;
    pair->label = MakeOverlayButton(overlay, caption, place, [pair] { Enable(*pair, !pair->isOn); });
    place.x += 110;
  }
}

void ShaderController::Enable(Pair& pair, bool on) {
  pair.isOn = on;
  // The two keywords are set to opposite values, so after a call exactly one of the pair is on.
  TheShaderGlobals().SetKeyword(pair.on, on);
  TheShaderGlobals().SetKeyword(pair.off, !on);
  // There is no label before OnCreate, which then picks its caption from isOn.
  if (pair.label) pair.label->SetMain(on ? pair.off : pair.on);
}
