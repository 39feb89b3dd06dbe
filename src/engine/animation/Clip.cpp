#include "engine/animation/Clip.h"

#include "base/maths/Maths.h"
#include "engine/animation/ClipTarget.h"
#include "engine/layout/Canvas.h"
#include "engine/layout/Rect.h"
#include "engine/nodes/Node.h"
#include "engine/templates/DataAsset.h"
#include "engine/widgets/Graphic.h"

static DataAsset<Clip> clipEntry{"Clip"};

namespace {

Vec3 PlaceOf(const Node& node) { return node.rect ? node.rect->Anchored3D() : node.LocalPosition(); }

bool BlendKept(const Node& node, Clip::Value value, float given, float weight) {
  bool isKept = false;
  for (Component* component : node.Components()) {
    auto* target = dynamic_cast<ClipTarget*>(component);
    float* kept = target && target->Enabled() ? target->Kept(value) : nullptr;
    if (!kept) continue;
    *kept = Lerp(*kept, given, weight);
    isKept = true;
  }
  return isKept;
}

// Of widgets. What the node lacks is passed over.
void Blend(Node& node, Clip::Value value, float given, float weight) {
  if (BlendKept(node, value, given, weight)) return;
  if (value == Clip::Value::Alpha) {
    if (auto* group = node.Get<CanvasGroup>()) group->SetAlpha(Lerp(group->Alpha(), given, weight));
  } else if (value >= Clip::Value::Width) {
    if (!node.rect) return;
    Vec2 size = node.rect->SizeDelta();
    float& side = value == Clip::Value::Width ? size.x : size.y;
    side = Lerp(side, given, weight);
    node.rect->SetSizeDelta(size);
  } else if (auto* graphic = node.Get<Graphic>()) {
    Color color = graphic->Color();
    float& part = *ClipTarget::PartOf(color, value);
    part = Lerp(part, given, weight);
    graphic->SetColor(color);
  }
}

// The values of one node, written together when all its tracks have been read.
struct Target {
  Node* node = nullptr;
  Vec3 position, euler, scale;
  bool turned = false;

  void Take(Node* next) {
    node = next;
    if (!node) return;
    position = PlaceOf(*node);
    scale = node->LocalScale();
    euler = {};
    turned = false;
  }
  void Set(Clip::Value value, float given, float weight) {
    if (value > Clip::Value::Active) return Blend(*node, value, given, weight);
    const int kind = static_cast<int>(value), axis = kind % 3;
    switch (kind / 3) {
      case 0: position[axis] = given; break;
      case 1: turned = true, euler[axis] = given; break;
      case 2: scale[axis] = given; break;
      default: node->SetActive(given > 0.5f);
    }
  }
  void Write(float weight) {
    if (!node) return;
    const Vec3 place = Lerp(PlaceOf(*node), position, weight);
    if (node->rect) {
      node->rect->SetAnchored3D(place);
    } else {
      node->SetLocalPosition(place);
    }
    node->SetLocalScale(Lerp(node->LocalScale(), scale, weight));
    if (turned) node->SetLocalRotation(Slerp(node->LocalRotation(), Quat::Euler(euler), weight));
  }
};

}

float* ClipTarget::PartOf(Color& color, Clip::Value value) {
  if (value < Clip::Value::Red || value > Clip::Value::Opacity) return nullptr;
  float* const parts[] = {&color.r, &color.g, &color.b, &color.a};
  return parts[static_cast<int>(value) - static_cast<int>(Clip::Value::Red)];
}

void Clip::Pose(Node& node, float time, float weight) const {
  if (tracks.empty()) return;
  time = loop && length > 0 && time != length ? Repeat(time, length) : std::clamp(time, 0.f, length);
  Target target;
  const std::string* path = nullptr;
  for (const Track& track : tracks) {
    if (!path || *path != track.path) {
      target.Write(weight);
      path = &track.path;
      target.Take(path->empty() ? &node : node.Find(*path));
    }
    if (target.node) target.Set(track.value, track.curve.At(time), weight);
  }
  target.Write(weight);
}

void Clip::CallEvents(Node& node, float from, float to) const {
  if (events.empty() || from == to) return;
  std::vector<std::pair<float, const Event*>> passed;
  const float low = std::min(from, to), high = std::max(from, to);
  const float step = loop && length > 0 ? length : std::numeric_limits<float>::infinity();
  const int rounds = std::isinf(step) ? 0 : static_cast<int>(std::floor(high / step));
  // A long frame may pass several rounds: the last two are enough to hear each event.
  for (int round = std::max(0, rounds - 1); round <= rounds; ++round) {
    for (const Event& event : events) {
      const float time = event.time + (round > 0 ? static_cast<float>(round) * step : 0);
      if (from < to ? time > low && time <= high : time >= low && time < high) passed.emplace_back(time, &event);
    }
  }
  std::ranges::stable_sort(
      passed, [&](const auto& a, const auto& b) { return from < to ? a.first < b.first : a.first > b.first; });
  const Handle<Node> alive(node);
  for (const auto& [time, event] : passed) {
    if (alive) node.Send(event->operation, event->argument);
  }
}
