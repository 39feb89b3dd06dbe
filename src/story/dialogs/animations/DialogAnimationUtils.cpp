/*
 * Turns the command text of a cell into animations, and writes vectors and curves back as text.
 * Deserialize cuts the text at "|", Open parts a command's name from what its brackets hold, and
 * ReadAnim or ReadMove builds the animation from the arguments. A command that cannot be read
 * yields null and is dropped while its neighbours stay. Text with the xml prefix goes to
 * DeserializeAnimation instead. The pieces are views into the caller's text, so they must not be
 * kept beyond the call.
 */
#include "story/dialogs/animations/DialogAnimationUtils.h"

#include "base/EnumIgnoringCase.h"
#include "base/Text.h"
#include "story/dialogs/actors/DialogActorAnimation_Animation.h"

namespace {
using Pieces = std::vector<std::string_view>;
using Animation = std::shared_ptr<DialogAnimation>;

// One bad, infinite or NaN piece spoils the whole list. Empty text is no failure and gives an
// empty list, so callers check the count themselves.
std::optional<std::vector<float>> Numbers(std::string_view text) {
  std::vector<float> numbers;
  for (const auto piece : text::Split(text, ";", text::Empty::Drop)) {
    const auto number = text::Parse<float>(piece);
    if (!number || !std::isfinite(*number)) return {};
    numbers.push_back(*number);
  }
  return numbers;
}

struct Bracketed {
  std::string_view name, inside;
};
// Cuts at the first opening and the last closing bracket: "actor[0]" gives "actor" and "0". An
// empty name fails, and text after the closing bracket is ignored.
std::optional<Bracketed> Open(std::string_view text, char open, char close) {
  const size_t from = text.find(open), to = text.rfind(close);
  if (from == 0 || from == text.npos || to == text.npos || to < from) return {};
  return Bracketed{text.substr(0, from), text.substr(from + 1, to - from - 1)};
}

Animation ReadAnim(const Pieces& args) {
  const auto actor = args.size() < 2 ? std::nullopt : Open(args[0], '[', ']');
  const auto index = actor ? text::Parse<int>(actor->inside) : std::nullopt;
  // index has a value only if actor has one, so it must be tested before actor->name is read.
  if (!index || !text::SameIgnoringCase(actor->name, "actor")) return nullptr;
  auto anim = std::make_shared<DialogActorAnimation_Animation>();
  anim->actorIndex = *index;
  anim->animName = args[1];
  std::erase(anim->animName, '"');
  if (args.size() > 2) anim->startTime = text::ParseOr(args[2], 0.f);
  return anim;
}

// Hands out the arguments of a command one by one; those after the last are absent, and keep what they are read into.
class Arguments {
 public:
  explicit Arguments(const Pieces& pieces) : pieces(pieces) {}
  template <class Field, class Parse>
  void Read(Field& field, Parse parse) {
    if (next >= pieces.size()) return;
    const auto value = parse(pieces[next++]);
    // A failure is remembered, while the field keeps its value and reading goes on with the next
    // argument.
    isGood &= value.has_value();
    if (value) field = *value;
  }
  bool isGood = true;

 private:
  const Pieces& pieces;
  size_t next = 0;
};

Animation ReadMove(const Pieces& args) {
  using namespace DialogAnimationUtils;
  if (args.size() < 3) return nullptr;
  auto move = std::make_shared<DialogCameraAnimation_Move>();
  // The order of the reads is the order of the arguments.
  // "Npc[1001],SA[3],4,1,0;1.5;0,0;1.8;-1,10,5" gives a duration of 4, a curveScale of 1, offsets
  // of (0, 1.5, 0) and (0, 1.8, -1), and vertical angles of 10 and 5; the curves stay absent.
  // Deserialize drops empty arguments, so those after one move up.
  Arguments rest(args);
  constexpr auto number = &text::Parse<float>;
  rest.Read(move->from.tranParam, ParseTransformParam);
  rest.Read(move->to.tranParam, ParseTransformParam);
  rest.Read(move->duration, number);
  rest.Read(move->curveScale, number);
  rest.Read(move->from.offset, ParseVector3);
  rest.Read(move->to.offset, ParseVector3);
  rest.Read(move->from.vertAngle, number);
  rest.Read(move->to.vertAngle, number);
  for (auto* curve : {&move->curveX, &move->curveY, &move->curveZ}) rest.Read(*curve, ParseAnimationCurve);
  return rest.isGood ? move : nullptr;
}

std::optional<DialogAnimationData> Deserialize(std::string_view text, std::string_view command,
                                               Animation (*read)(const Pieces& args)) {
  DialogAnimationData data;
  if (text.starts_with(DialogAnimationUtils::DialogDataXmlPrefix))
    return DialogAnimationUtils::DeserializeAnimation(text);
  for (const auto piece : text::Split(text, "|", text::Empty::Drop)) {
    const auto written = Open(piece, '(', ')');
    if (!written || !text::SameIgnoringCase(written->name, command)) continue;
    if (auto made = read(text::Split(written->inside, ",", text::Empty::Drop)))
      data.animList.push_back(std::move(made));
  }
  // Nothing usable in the short form still gives a record with an empty list; none comes only from
  // the long form.
  return data;
}

// Each key leaves as it came, on the way from its neighbour before to the one after.
void Smooth(Curve& curve) {
  auto& keys = curve.keys;
  std::ranges::stable_sort(keys, {}, &Curve::Key::time);
  for (size_t i = 0; i < keys.size(); ++i) {
    // An end key is its own neighbour on the open side, so its slope is one-sided. Keys (0, 0),
    // (1, 2) and (3, 3) get slopes of 2, 1 and 0.5. A lone key, or neighbours at the same time,
    // would divide by zero and get 0.
    const auto &before = keys[i > 0 ? i - 1 : 0], &after = keys[std::min(i + 1, keys.size() - 1)];
    const float time = after.time - before.time;
    keys[i].in = keys[i].out = time > 0 ? (after.value - before.value) / time : 0;
  }
}
}

std::optional<DialogAnimationData> DialogAnimationUtils::DeserializeActorAnimation(std::string_view animData) {
  return Deserialize(animData, "Anim", &ReadAnim);
}
std::optional<DialogAnimationData> DialogAnimationUtils::DeserializeCameraAnimation(std::string_view animData) {
  return Deserialize(animData, "Move", &ReadMove);
}

std::optional<Vec3> DialogAnimationUtils::ParseVector3(std::string_view text) {
  const auto numbers = Numbers(text);
  return numbers && numbers->size() == 3 ? std::optional(Vec3{(*numbers)[0], (*numbers)[1], (*numbers)[2]})
                                         : std::nullopt;
}

std::optional<Curve> DialogAnimationUtils::ParseAnimationCurve(std::string_view text) {
  const auto written = Open(text, '[', ']');
  const auto numbers = written && written->name == "curve" ? Numbers(written->inside) : std::nullopt;
  // Numbers come in pairs of time and value, so an odd count is refused; "curve[]" is a curve
  // without keys.
  if (!numbers || numbers->size() % 2 != 0) return {};
  Curve curve{.keys = {}};
  for (size_t i = 0; i < numbers->size(); i += 2) curve.keys.push_back({(*numbers)[i], (*numbers)[i + 1]});
  Smooth(curve);
  return curve;
}

std::optional<DialogAnimationTransformParam> DialogAnimationUtils::ParseTransformParam(std::string_view text) {
  const auto written = Open(text, '[', ']');
  const auto type = written ? text::ParseIgnoringCase<DialogAnimationTransformEntityType>(written->name) : std::nullopt;
  if (!type) return {};
  const auto numbers = text::Split(written->inside, ";");
  // Empty brackets stand for the id -1, as in "None[]". This split keeps empty pieces, so
  // numbers[0] exists for ";" too.
  const int id = written->inside.empty() ? -1 : text::ParseOr(numbers[0], 0);
  DialogAnimationTransformParam param{.entityType = *type, .entityId = fmt::format("{}", id), .pos = {}, .dir = {}};
  // An anchor that the scene does not have fails here, and ReadMove then drops the whole move.
  return param.UpdateTransformParam() ? std::optional(param) : std::nullopt;
}

std::string DialogAnimationUtils::Vector3ToArgsString(const Vec3& vector) {
  return fmt::format("{:.2f};{:.2f};{:.2f}", vector.x, vector.y, vector.z);
}

std::string DialogAnimationUtils::AnimationCurveToArgsString(const std::optional<Curve>& curve) {
  std::string keys;
  if (curve) {
    // The text keeps two decimals and no tangents; Smooth works those out again on reading. The
    // ";" after the last value does no harm, as Numbers drops empty pieces.
    for (const auto& key : curve->keys) keys += fmt::format("{:.2f};{:.2f};", key.time, key.value);
  }
  return "curve[" + keys + "]";
}
