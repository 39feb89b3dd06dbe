#include "features/guide/GuideMaskQx.h"

#include "engine/cameras/Camera.h"
#include "engine/input/Input.h"
#include "engine/templates/Class.h"
#include "features/guide/GuideManagerBase.h"

static Class<GuideMaskQx> guideMaskEntry{"GuideMaskQx"};

void GuideMaskQx::ShowGuide(Guide value) {
  guide = std::move(value);
  node.SetActive(true);
  CatchTouches(true);
  for (Plate* shade : gray) shade->SetColor(guide.isAlpha0 ? Color::clear : Color::white);
  skipButton_Up.SetActive(guide.skipSide == SkipSide::UP);
  skipButton_Down.SetActive(guide.skipSide == SkipSide::DOWN);
  const bool hasOthers = GuideManagerBase::UnfinishedGuideCount() > 1;
  skipAll_Up.SetActive(hasOthers && guide.skipSide == SkipSide::UP);
  skipAll_Down.SetActive(hasOthers && guide.skipSide == SkipSide::DOWN);
  ShowWord();
  FocusOnGameObj();
}

void GuideMaskQx::CatchTouches(bool catches) {
  totalMask->SetTakesPointer(catches);
  if (Graphic* own = node.rect ? node.rect->graphic : nullptr) own->SetTakesPointer(catches);
}

void GuideMaskQx::ReleasePlayerControl() {
  guide = {};
  node.SetActive(false);
}

// Always whole on the screen, whatever its shape.
void GuideMaskQx::ShowWord() {
  constexpr float halfHeight = 90, margin = 10;
  constexpr Vec2 besideStencil{-311, -30};
  dialog.SetActive(!guide.dialogContent.empty());
  if (guide.dialogContent.empty()) return;
  content = guide.dialogContent;
  const float width = guide.dialogSize.x > 0 ? guide.dialogSize.x : 600;
  const bool isStencil = guide.maskType == MaskType::StencilMask && guide.target;
  const Vec2 wanted = isStencil ? besideStencil : guide.dialogPos;
  const Vec2 room = node.rect->Size() / 2 - Vec2{width / 2 + margin, halfHeight};
  const auto within = [](float at, float most) { return std::min(std::max(at, -most), std::max(most, 0.f)); };
  dialog->rect->SetSizeDelta({width, dialog->rect->SizeDelta().y});
  dialog->rect->SetAnchored({within(wanted.x, room.x), within(wanted.y, room.y)});
  const int tail = int(guide.dialogType) - int(DialogType::UPLEFT);
  for (int i = 0; i < corners.Count(); ++i) corners[i].SetActive(i == tail);
}

bool GuideMaskQx::Span::Holds(Vec2 point) const {
  return point.x >= low.x && point.x <= high.x && point.y >= low.y && point.y <= high.y;
}

GuideMaskQx::Span GuideMaskQx::SpanOf(const Node& target) const {
  constexpr Vec2 halfOfPoint{60, 60};  // of what has no size of its own
  const auto seen = [this](const Vec3& point) {
    if (!guide.relatedCamera) return node.rect->FromWorld(point);
    const Vec3 inView = guide.relatedCamera->WorldToViewport(point);
    return (Vec2{inView.x, inView.y} - Vec2{0.5f, 0.5f}) * node.rect->Size();
  };
  if (!target.rect) return {seen(target.Position()) - halfOfPoint, seen(target.Position()) + halfOfPoint};
  const auto edge = target.rect->Corners();
  return {seen(edge[0]), seen(edge[2])};
}

Vec2 GuideMaskQx::MiddleOf(const Node& target) const {
  const auto [low, high] = SpanOf(target);
  return (low + high) / 2;
}

void GuideMaskQx::FocusOnGameObj() {
  constexpr Vec2 ring{10, 10};
  const bool isLit = bool(guide.target);
  const Span lit = isLit ? SpanOf(*guide.target) : Span{};
  PaintRect(lit);
  const bool hasRing = guide.frameType != FrameType::None || guide.maskType == MaskType::StencilMask;
  optionalTarget.SetActive(isLit && hasRing);
  if (!isLit) return;
  optionalTarget->rect->SetAnchored((lit.low + lit.high) / 2);
  optionalTarget->rect->SetSizeDelta(lit.high - lit.low + ring);
  leftHand.SetActive(guide.frameType == FrameType::Left);
  rightHand.SetActive(guide.frameType == FrameType::Right);
}

void GuideMaskQx::PaintRect(const Span& lit) {
  const Vec2 edge = node.rect->Size();  // twice as far as the screen reaches
  const Span around[] = {{-edge, {lit.low.x, edge.y}},
                         {{lit.high.x, -edge.y}, edge},
                         {{lit.low.x, -edge.y}, {lit.high.x, lit.low.y}},
                         {{lit.low.x, lit.high.y}, {lit.high.x, edge.y}}};
  const bool isStencil = guide.maskType == MaskType::StencilMask && guide.target;
  for (size_t i = 0; i < gray.size(); ++i) {
    Rect& shade = gray[i].Rect();
    shade.node.SetActive(!isStencil);
    shade.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    shade.SetSizeDelta(around[i].high - around[i].low);
    shade.SetAnchored((around[i].low + around[i].high) / 2);
  }
}

void GuideMaskQx::OnClick(PointerEvent& tap) {
  const auto heard = guide.clickCallback;
  const bool counts =
      !guide.isRaycast || !guide.target || SpanOf(*guide.target).Holds(node.rect->FromWorld(tap.hit.point));
  if (heard && counts) heard(tap);
}

bool GuideMaskQx::PassOn(PointerEvent& tap, const Node* wanted) const {
  for (const UiHit& hit : HitAll(tap.position)) {
    if (!hit.node || hit.node->IsBelow(node)) continue;
    Node* receiver = FindReceiver(hit.node, Call::OnClick);
    if (!receiver || (wanted && !receiver->IsBelow(*wanted) && !wanted->IsBelow(*receiver))) continue;
    Deliver(receiver, Call::OnClick, tap);
    return true;
  }
  return false;
}

void GuideMaskQx::Skip() {
  if (auto* guides = GuideManagerBase::Instance()) guides->SkipGuide();
}

void GuideMaskQx::SkipAll() {
  if (auto* guides = GuideManagerBase::Instance()) guides->SkipAllGuides();
}

template ClassInfo& ClassInfo::Of<GuideMaskQx>();
