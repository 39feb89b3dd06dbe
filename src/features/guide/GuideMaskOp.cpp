#include "features/guide/GuideMaskOp.h"

#include "engine/input/Input.h"
#include "engine/templates/Class.h"
#include "engine/widgets/Plate.h"
#include "ui/widgets/Spawn.h"

static Class<GuideMaskOp> guideMaskOpEntry{"GuideMaskOp"};

static void AddPlate(Node& parent, Vec2 low, Vec2 high, theme::Paint paint) {
  Node& plate = MakeNode("plate", &parent);
  plate.GetOrAdd<Rect>().SetSizeDelta(high - low);
  plate.rect->SetAnchored((low + high) / 2);
  plate.Add<Plate>().SetMain(paint);
}

GuideMaskOp* GuideMaskOp::Of(Node& pages) {
  if (const Node* made = pages.Find("GuildMask")) return made->Get<GuideMaskOp>();
  auto* mask = Spawn<GuideMaskOp>("restobundle/UI/Guide/GuideMaskOp", pages);
  if (!mask) return nullptr;
  mask->node.SetName("GuildMask");
  mask->Hide();
  return mask;
}

void GuideMaskOp::BlockPlayerControl() {
  onTap = {};
  shade.SetActive(false);
  dialog.SetActive(false);
  node.SetActive(true);
  node.SetIndex(-1);
}

void GuideMaskOp::ReleasePlayerControl() {
  onTap = {};
  Hide();
}

void GuideMaskOp::ShowGuide(const Guide& guide) {
  constexpr Vec2 margin{10, 10}, halfOfDialog{310, 100};
  BlockPlayerControl();
  onTap = guide.onTap;
  maskType = guide.maskType;
  const auto corners = guide.target.GetOrAdd<Rect>().Corners();
  LightUp(node.rect->FromWorld(corners[0]) - margin, node.rect->FromWorld(corners[2]) + margin);

  const Vec2 wanted = (litLow + litHigh) / 2 + guide.dialogPos, room = node.rect->Size() / 2 - halfOfDialog;
  dialogText = guide.words;
  dialog.SetActive(true);
  const auto within = [](float value, float most) { return std::min(std::max(value, -most), most); };
  dialog->rect->SetAnchored({within(wanted.x, room.x), within(wanted.y, room.y)});
}

void GuideMaskOp::LightUp(Vec2 low, Vec2 high) {
  litLow = low;
  litHigh = high;
  for (Node* old : std::vector(shade->Children())) DestroyNow(old);
  const Vec2 edge = node.rect->Size();
  AddPlate(*shade, -edge, {low.x, edge.y}, theme::Paint::Dim);
  AddPlate(*shade, {high.x, -edge.y}, edge, theme::Paint::Dim);
  AddPlate(*shade, {low.x, -edge.y}, {high.x, low.y}, theme::Paint::Dim);
  AddPlate(*shade, {low.x, high.y}, {high.x, edge.y}, theme::Paint::Dim);
  AddPlate(*shade, low, high, theme::Paint::Chosen);
  shade.SetActive(true);
}

void GuideMaskOp::OnClick(PointerEvent& tap) {
  const Vec2 at = node.rect->FromWorld(tap.hit.point);
  const bool isOnLitPart = at.x >= litLow.x && at.x <= litHigh.x && at.y >= litLow.y && at.y <= litHigh.y;
  if (const auto heard = onTap; heard && (isOnLitPart || maskType == MaskType::AllLight)) heard(tap);
}

void GuideMaskOp::PassOn(PointerEvent& tap) const {
  for (const UiHit& hit : HitAll(tap.position)) {
    if (!hit.node->IsBelow(node) && Deliver(hit.node, Call::OnClick, tap)) return;
  }
}
