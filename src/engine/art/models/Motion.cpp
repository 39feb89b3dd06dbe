#include "engine/art/models/Motion.h"

#include "engine/art/ArtLibrary.h"
#include "engine/art/models/Skeleton.h"

namespace art {
namespace {
struct MotionLine {
  float length = 1;
  bool loop = false;
  std::vector<float> at;
  Name from = "rest";  // whose first pose holds for the bones that it leaves out
};
struct BoneLine {
  std::vector<Vec3> move, turn, scale;  // a move counts from where the model has the bone
  Vec3 spin;                            // an even turn over the whole length
};
struct RigLine {
  Name model;
};

// A loop goes round smoothly; anything else eases from pose to pose.
Curve CurveThrough(const std::vector<Vec3>& poses, int axis, float offset, const MotionLine& motion) {
  const int count = static_cast<int>(poses.size());
  const auto value = [&](int i) { return poses[(i + count) % count][axis] + offset; };
  Curve curve{.keys = {{0, value(0)}}};
  if (std::ranges::all_of(poses, [&](const Vec3& pose) { return pose[axis] == poses[0][axis]; })) return curve;
  curve.keys.clear();
  const bool isTimed = motion.at.size() == poses.size(), goesRound = motion.loop && !isTimed;
  const int steps = goesRound ? count : count - 1;
  const float step = motion.length / float(steps);
  for (int i = 0; i <= steps; ++i) {
    const float slope = goesRound ? (value(i + 1) - value(i - 1)) / (2 * step) : 0;
    curve.keys.push_back({isTimed ? motion.at[i] * motion.length : step * float(i), value(i), slope, slope});
  }
  return curve;
}

class MotionReader {
 public:
  explicit MotionReader(const Piece& model) : skeleton(model) {}

  void Add(const form::Node& line) {
    const auto motion = Read<MotionLine>(line.settings, line.line);
    Require(motion.length > 0, line.line, "a length is above 0");
    Require(std::ranges::adjacent_find(motion.at, std::greater_equal()) == motion.at.end(), line.line, "times rise");
    Tracks tracks = FirstPose(motion.from, line);
    for (const form::Node& bone : line.children) AddBone(bone, motion, tracks);
    auto clip = std::make_shared<Clip>();
    clip->name = line.name, clip->length = motion.length, clip->loop = motion.loop;
    for (auto& [key, curve] : tracks) clip->tracks.push_back({key.first, key.second, std::move(curve)});
    motions[line.name] = {std::move(clip)};
  }

  Library::Motions motions;

 private:
  using Tracks = std::map<std::pair<std::string, Clip::Value>, Curve>;

  Tracks FirstPose(const std::string& name, const form::Node& line) const {
    Tracks tracks;
    if (name == "none" || name == line.name) return tracks;
    const auto from = motions.find(name);
    if (from == motions.end()) throw Mistake(line.line, fmt::format("no motion \"{}\" comes before this one", name));
    for (const auto& [path, value, curve] : from->second.clip->tracks) {
      tracks[{path, value}].keys = {{0, curve.keys[0].value}};
    }
    return tracks;
  }

  void AddBone(const form::Node& line, const MotionLine& motion, Tracks& tracks) const {
    const Skeleton::Bone* bone = skeleton.Find(line.name);
    if (!bone) throw Mistake(line.line, fmt::format("no bone is called \"{}\"", line.name));
    const auto add = [&](const std::vector<Vec3>& poses, Clip::Value x, const Vec3& offset) {
      for (int axis = 0; axis < 3 && !poses.empty(); ++axis) {
        tracks[{bone->path, Clip::Value(static_cast<int>(x) + axis)}] = CurveThrough(poses, axis, offset[axis], motion);
      }
    };
    const auto poses = Read<BoneLine>(line.settings, line.line);
    add(poses.move, Clip::Value::PositionX, bone->place);
    add(poses.turn, Clip::Value::EulerX, {});
    add(poses.scale, Clip::Value::ScaleX, {});
    for (int axis = 0; axis < 3 && poses.spin != Vec3::zero; ++axis) {
      const float end = poses.spin[axis], slope = end / motion.length;
      tracks[{bone->path, Clip::Value(static_cast<int>(Clip::Value::EulerX) + axis)}].keys = {
          {0, 0, slope, slope}, {motion.length, end, slope, slope}};
    }
  }

  Skeleton skeleton;
};
}

Library::Motions ReadMotions(const std::vector<form::Node>& lines, Library& library) {
  Require(!lines.empty() && lines[0].name == "rig", 1, "the first line names the rig");
  const auto model = library.FindModel(Read<RigLine>(lines[0].settings, lines[0].line).model);
  Require(model != nullptr, lines[0].line, "the rig's model is missing");
  MotionReader reader(*model);
  for (const form::Node& line : std::span(lines).subspan(1)) reader.Add(line);
  return std::move(reader.motions);
}

std::shared_ptr<const Clip> Motion::As(const std::string& name, float length, bool loop) const {
  if (length <= 0) length = clip->length;
  if (name == clip->name && length == clip->length && loop == clip->loop) return clip;
  auto copy = std::make_shared<Clip>();
  copy->name = name, copy->length = length, copy->loop = loop, copy->tracks = clip->tracks;
  const float stretch = length / clip->length;
  for (Clip::Track& track : copy->tracks) {
    for (Curve::Key& key : track.curve.keys) key = {key.time * stretch, key.value, key.in / stretch, key.out / stretch};
  }
  return copy;
}
}
