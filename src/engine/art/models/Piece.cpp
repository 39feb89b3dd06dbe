#include "engine/art/models/Piece.h"

#include "base/EnumText.h"
#include "engine/art/ArtLibrary.h"

namespace art {
namespace {
constexpr int mostCopies = 200, mostSides = 64;

class ModelReader {
 public:
  explicit ModelReader(Library& library) : library(library) {}

  void Add(const form::Node& line) {
    if (line.name == "paints") return ReadPaints(line);
    Require(!models.contains(line.name), line.line, "another model has this name");
    models.emplace(line.name, std::make_shared<const Piece>(ReadPiece(line)));
  }

  std::map<std::string, std::shared_ptr<const Piece>, std::less<>> models;

 private:
  struct Paint {
    std::vector<Color> of;
  };

  void ReadPaints(const form::Node& list) {
    for (const form::Node& line : list.children) {
      paints[line.name] = Read<Paint>(line.settings, line.line).of;
      Require(!paints[line.name].empty(), line.line, "a paint has at least one colour");
    }
  }

  Piece ReadPiece(const form::Node& line) {
    auto piece = Read<Piece>(line.settings, line.line);
    const float copies = piece.row.x * float(piece.ring);
    Require(piece.row.x >= 1 && copies >= 1 && copies <= mostCopies, line.line, "a piece has 1 to 200 copies");
    Require(!piece.bone || (copies == 1 && !piece.mirror), line.line, "a bone has no copies");
    piece.name = line.name;
    if (!piece.use.empty()) piece.used = Used(piece.use, line.line);
    for (const form::Part& part : line.parts) piece.solids.push_back(ReadSolid(part, line.line));
    for (const form::Node& child : line.children) piece.below.push_back(ReadPiece(child));
    piece.hasBones =
        piece.bone || (piece.used && piece.used->hasBones) || std::ranges::any_of(piece.below, &Piece::hasBones);
    return piece;
  }

  std::shared_ptr<const Piece> Used(const std::string& name, int line) {
    const auto above = models.find(name);
    const auto found = above != models.end() ? above->second : name.contains('/') ? library.FindModel(name) : nullptr;
    if (!found) throw Mistake(line, fmt::format("no model \"{}\" comes before this one", name));
    return found;
  }

  Solid ReadSolid(const form::Part& part, int line) {
    const auto shape = text::FindEnum<Solid::Shape>(part.name);
    if (!shape) throw Mistake(line, fmt::format("no shape is called \"{}\"", part.name));
    Solid solid;
    solid.shape = *shape;
    if (shape == Solid::Shape::Hull) solid.top = {.35f, .8f};
    solid = Read(part.settings, line, std::move(solid));
    Require(solid.sides >= 3 && solid.sides <= mostSides, line, "a shape has 3 to 64 sides");
    Require(solid.size.x > 0 && solid.size.y > 0 && solid.size.z > 0, line, "a size is above 0");
    if (solid.paint.empty()) return solid;
    const auto paint = paints.find(solid.paint);
    if (paint == paints.end()) throw Mistake(line, fmt::format("no paint is called \"{}\"", solid.paint.c_str()));
    solid.choices = paint->second;
    return solid;
  }

  Library& library;
  std::map<std::string, std::vector<Color>> paints;
};
}

std::map<std::string, std::shared_ptr<const Piece>, std::less<>> ReadModels(const std::vector<form::Node>& lines,
                                                                            Library& library) {
  ModelReader reader(library);
  for (const form::Node& line : lines) reader.Add(line);
  return std::move(reader.models);
}

std::vector<Mat4> Piece::Poses() const {
  std::vector<Mat4> poses;
  const Quat turned = Quat::Euler(euler);
  for (int i = 0; i < static_cast<int>(row.x); ++i) {
    const Vec3 place = pos + Vec3{row.y, row.z, row.w} * float(i);
    poses.push_back(Mat4::Pose(place, turned, scale));
    for (int step = 1; step < ring; ++step) {
      const Quat around = Quat::Euler(0, 360.f * float(step) / float(ring), 0);
      poses.push_back(Mat4::Pose(around * place, around * turned, scale));
    }
  }
  for (size_t i = 0, count = poses.size(); mirror && i < count; ++i) {
    poses.push_back(Mat4::Scale({-1, 1, 1}) * poses[i]);
  }
  return poses;
}

std::vector<const Piece*> Piece::Chosen(const Look& look, uint32_t salt) const {
  std::vector<const Piece*> chosen;
  std::map<std::string_view, std::vector<const Piece*>> groups;
  for (const Piece& piece : below) {
    if (!piece.only.empty() && std::ranges::count(look.traits, std::string_view(piece.only)) == 0) continue;
    (piece.one.empty() ? chosen : groups[piece.one]).push_back(&piece);
  }
  for (const auto& [word, group] : groups) chosen.push_back(group[Hash(word, look.seed + salt) % group.size()]);
  return chosen;
}

const Box& Piece::Bounds() const {
  if (bounds) return *bounds;
  Box box = used ? used->Bounds() : Box();
  for (const Solid& solid : solids) box = box.With(Moved(solid.Reach(), solid.Pose()));
  for (const Piece& piece : below) {
    for (const Mat4& pose : piece.Poses()) box = box.With(Moved(piece.Bounds(), pose));
  }
  return bounds.emplace(box);
}

Box Moved(const Box& box, const Mat4& pose) {
  const Vec3 size = box.Size();
  const auto reach = [](const Vec4& axis) { return Vec3{std::abs(axis.x), std::abs(axis.y), std::abs(axis.z)}; };
  const auto& [x, y, z, place] = pose.columns;
  return Box::Around(pose.Point(box.Center()), reach(x) * size.x + reach(y) * size.y + reach(z) * size.z);
}
}
