#include "engine/animation/BezierPath.h"

#include "engine/templates/Class.h"

static Class<BezierPath> bezierPathEntry{"BezierPath"};

void BezierPath::SetKeys(std::vector<Key> value) {
  keys = std::move(value);
  lengths.clear();
}

Vec3 BezierPath::KeyPoint(int index) const {
  if (index < 0 || index >= static_cast<int>(keys->size())) {
    throw OutOfRange(fmt::format("a path of {} key points has no {}", keys->size(), index));
  }
  return node.ToWorld((*keys)[index].position);
}

Vec3 BezierPath::At(float part) const {
  const auto& way = Lengths();
  if (way.size() < 2) return keys->empty() ? node.Position() : KeyPoint(0);
  const float goal = Clamp01(part) * way.back();
  const auto next = std::max(way.begin() + 1, std::ranges::lower_bound(way, goal));
  const float step = next[0] - next[-1], beyond = step > 0 ? (goal - next[-1]) / step : 0;
  return node.ToWorld(Place((static_cast<float>(next - way.begin() - 1) + beyond) / steps));
}

std::vector<Vec3> BezierPath::Samples(int count) const {
  std::vector<Vec3> samples;
  for (int i = 0; i < count; ++i)
    samples.push_back(At(count == 1 ? 0 : static_cast<float>(i) / static_cast<float>(count - 1)));
  return samples;
}

float BezierPath::Length() const {
  float length = 0;
  const auto samples = Samples(std::max(1, static_cast<int>(Lengths().size())));
  for (size_t i = 1; i < samples.size(); ++i) length += Distance(samples[i - 1], samples[i]);
  return length;
}

const std::vector<float>& BezierPath::Lengths() const {
  const size_t count = keys->size() < 2 ? keys->size() : (keys->size() - 1) * steps + 1;
  if (lengths.size() == count) return lengths;
  lengths.assign(count, 0);
  for (size_t i = 1; i < count; ++i) {
    const auto place = [&](size_t step) { return Place(static_cast<float>(step) / steps); };
    lengths[i] = lengths[i - 1] + Distance(place(i - 1), place(i));
  }
  return lengths;
}

// `piece` counts the pieces between key points: 1.5 is in the middle of the second one.
Vec3 BezierPath::Place(float piece) const {
  const int last = static_cast<int>(keys->size()) - 2, index = std::min(static_cast<int>(piece), last);
  const Key &a = (*keys)[index], &b = (*keys)[index + 1];
  return Bezier(a.position, a.position + a.out, b.position + b.in, b.position, piece - static_cast<float>(index));
}

template ClassInfo& ClassInfo::Of<BezierPath>();
