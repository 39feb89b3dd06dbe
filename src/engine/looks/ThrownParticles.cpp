#include "engine/looks/Particles.h"
#include "engine/looks/Sheet.h"
#include "engine/looks/SkinnedRenderer.h"

namespace {
constexpr int mostParticles = 2000;               // of a burst, and of a stream
constexpr float fadeIn = 0.06f, fadeOut = 0.25f;  // parts of a life

// The same numbers between 0 and 1 for the same particle.
class ParticleDice {
 public:
  ParticleDice(int seed, int64_t number) : state(static_cast<uint32_t>(number * 0x9E3779B1 + seed * 0x85EBCA6B)) {}

  float operator()() {
    uint32_t x = state += 0x6D2B79F5;
    x = (x ^ x >> 16) * 0x7FEB352D;
    x = (x ^ x >> 15) * 0x846CA68B;
    return static_cast<float>(x >> 8) / (1 << 24);
  }
  float operator()(Vec2 range) { return Lerp(range.x, range.y, (*this)()); }

 private:
  uint32_t state;
};

Vec3 Heading(float degrees) { return {std::sin(ToRadians(degrees)), 0, std::cos(ToRadians(degrees))}; }

Color ColorAt(const std::vector<Color>& colors, float part) {
  if (colors.empty()) return Color::white;
  const float place = part * static_cast<float>(colors.size() - 1);
  const auto before = static_cast<size_t>(place);
  return Lerp(colors[before], colors[std::min(before + 1, colors.size() - 1)], place - static_cast<float>(before));
}
}

// Puts the particles of a cloud on a sheet.
class Particles::Thrown {
 public:
  Thrown(const Particles& cloud, Sheet& sheet)
      : cloud(cloud), sheet(sheet), world(cloud.node.ToWorldMatrix()), scale(::Length(world.columns[1].XYZ())) {
    const SkinnedRenderer* skin = cloud.surface;
    if (skin && skin->Mesh() && !skin->Mesh()->Corners().empty()) skin->Pose(skinPose);
  }

  void AddBursts(float time) {
    const int count = std::min<int>(cloud.burst, mostParticles);
    const float round = std::max<float>(cloud.length, 0.05f);
    const auto last = cloud.loop ? static_cast<int64_t>(time / round) : 0;
    for (int64_t turn = last; turn >= 0 && time - turn * round < Longest() + cloud.sweep; --turn) {
      for (int i = 0; i < count; ++i) {
        const float place = (i + 0.5f) / count;
        Add(-1 - turn * count - i, time - turn * round - cloud.sweep * i / count, place);
      }
    }
  }

  void AddStream(float time) {
    if (cloud.rate <= 0) return;
    const auto last = static_cast<int64_t>(time * cloud.rate);
    const auto first =
        std::max({static_cast<int64_t>((time - Longest()) * cloud.rate), last - mostParticles, int64_t{0}});
    for (int64_t i = first; i <= last; ++i) {
      ParticleDice dice(~cloud.seed, i);
      if (dice() < cloud.share) Add(i, time - i / cloud.rate, dice());
    }
  }

 private:
  float Longest() const { return std::max(cloud.life->x, cloud.life->y); }

  // `place` is its share of a ring's arc.
  void Add(int64_t number, float age, float place) {
    ParticleDice dice(cloud.seed, number);
    float life = dice(cloud.life);
    if (!cloud.loop) life = std::min(life, age + cloud.length - cloud.Time());
    if (age <= 0 || age >= life) return;
    const float part = age / life;

    const auto [start, away] = Start(dice, place);
    const Vec3 speed = *cloud.velocity + away * dice(cloud.outward);
    const float slowed = std::exp(-cloud.drag * age), flown = cloud.drag > 0 ? (1 - slowed) / cloud.drag : age;
    const Vec3 fall{0, -cloud.gravity * age, 0};
    Vec3 at = start + speed * flown + fall * (age / 2), way = speed * slowed + fall;
    if (cloud.swirl != 0) {
      const Quat swirled = Quat::Euler({0, cloud.swirl * age, 0});
      at = swirled * at, way = swirled * way;
    }

    Color color = ColorAt(cloud.colors, part);
    color.a *= std::min({part / fadeIn, (1 - part) / fadeOut, 1.f});
    const float half = dice(cloud.size) / 2 * Lerp(1, cloud.endSize, 1 - (1 - part) * (1 - part));
    const float first = dice(cloud.turn), angle = ToRadians(first + dice(cloud.spin) * age);
    const auto [right, up] = Axes(way);
    const float sin = std::sin(angle) * half, cos = std::cos(angle) * half;
    // One that stands before its place is not cut in two by the ground or by whom it surrounds.
    const Vec3 nearer = cloud.facing == Facing::Camera ? Cross(sheet.up, sheet.right) * (half * scale * 0.6f) : Vec3();
    sheet.AddQuad(world.Point(at) + nearer, right * cos + up * sin, (up * cos - right * sin) * cloud.stretch,
                  Color32(color));
  }

  // Where it begins, and the direction away from the middle.
  std::pair<Vec3, Vec3> Start(ParticleDice& dice, float place) const {
    if (!skinPose.empty()) return StartOnSkin(dice);
    const Vec3 half = *cloud.area / 2;
    if (cloud.from == From::Ring || cloud.from == From::Disc) {
      const Vec3 away = Heading((place - 0.5f) * cloud.arc);
      return {away * half * (cloud.from == From::Disc ? std::sqrt(dice()) : 1), away};
    }
    const float rise = dice({-1, 1});
    const Vec3 away = Heading(dice({0, 360})) * std::sqrt(1 - rise * rise) + Vec3{0, rise, 0};
    if (cloud.from == From::Box) return {Vec3{dice({-1, 1}), dice({-1, 1}), dice({-1, 1})} * half, away};
    return {away * half * (cloud.from == From::Ball ? std::cbrt(dice()) : 1), away};
  }

  std::pair<Vec3, Vec3> StartOnSkin(ParticleDice& dice) const {
    const Mesh& mesh = *cloud.surface->Mesh();
    const auto corner = static_cast<size_t>(dice() * mesh.Corners().size()) % mesh.Corners().size();
    const size_t bone = corner < mesh.BoneNumbers().size() ? mesh.BoneNumbers()[corner] : 0;
    const Mat4& pose = skinPose[std::min(bone, skinPose.size() - 1)];
    const Vec3 normal = corner < mesh.Normals().size() ? mesh.Normals()[corner] : Vec3::up;
    return {cloud.node.ToLocal(pose.Point(mesh.Corners()[corner])),
            cloud.node.DirectionToLocal(Normalize(pose.Direction(normal)))};
  }

  // A particle's right and up in the world, for a size of 1.
  std::pair<Vec3, Vec3> Axes(const Vec3& way) const {
    const auto own = [this](int axis) { return world.columns[axis].XYZ(); };
    if (cloud.facing == Facing::Ground) return {own(0), own(2)};
    if (cloud.facing == Facing::Front) return {own(0), own(1)};
    if (cloud.facing != Facing::Camera) {
      const Vec3 up = Normalize(cloud.facing == Facing::Way ? world.Direction(way) : own(1));
      const Vec3 right = Normalize(Cross(up, Cross(sheet.right, sheet.up)));
      if (right != Vec3::zero) return {right * scale, up * scale};
    }
    return {sheet.right * scale, sheet.up * scale};
  }

  const Particles& cloud;
  Sheet& sheet;
  const Mat4& world;
  const float scale;
  std::vector<Mat4> skinPose;  // of the surface, if it has one
};

void Particles::Fill(Sheet& sheet) const {
  const float time = Time() - delay;
  if (!(time > 0)) return;
  sheet.picture = PictureOf(speck);
  sheet.glow = glow;
  Thrown thrown(*this, sheet);
  thrown.AddBursts(time);
  thrown.AddStream(time);
}

Box Particles::Reach() const { return surface ? Bounds().With(surface->Reach()) : Bounds(); }

Box Particles::LocalBounds() const {
  if (burst == 0 && rate == 0) return {};
  const auto most = [](Vec2 range) { return std::max(std::abs(range.x), std::abs(range.y)); };
  const float seconds = most(life), largest = most(size) * std::max<float>(endSize, 1) * std::max<float>(stretch, 1);
  const float flight = (::Length(*velocity) + most(outward) + std::abs(gravity) * seconds / 2) * seconds;
  return Box::Around({}, Vec3::one * (::Length(*area) + 2 * flight + 1.5f * largest));
}
