#include "ui/UGUITools.h"

#include "base/Clock.h"
#include "base/Numbers.h"
#include "base/Random.h"
#include "base/The.h"
#include "engine/cameras/Camera.h"
#include "engine/device/Desktop.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/Preferences.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/sound/AudioListener.h"
#include "engine/sound/AudioSource.h"
#include "engine/widgets/Image.h"
#include "framework/storage/FileUtils.h"

namespace {
constexpr const char* soundKey = "Sound";

struct LastSound {
  const AudioClip* clip = nullptr;
  double time = 0;
};

void ResetIn(Node& node, const Node& parent) {
  node.SetLocalPosition({});
  node.SetLocalRotation({});
  node.SetLocalScale(Vec3::one);
  node.SetLayer(parent.Layer());
}

float Halfway(const Camera& camera) { return Lerp(camera.Near(), camera.Far(), 0.5f); }

UGUITools::Points Seen(const Camera& camera, std::optional<float> depth, const std::array<Vec2, 4>& places) {
  UGUITools::Points points;
  for (size_t i = 0; i < 4; ++i) {
    points[i] = camera.ViewportToWorld({places[i].x, places[i].y, depth.value_or(Halfway(camera))});
  }
  return points;
}

UGUITools::Points SeenFrom(const Node* node, UGUITools::Points points) {
  for (Vec3& point : points) point = node ? node->ToLocal(point) : point;
  return points;
}
}

Node& UGUITools::AddChild(Node* parent) {
  Node& child = MakeNode("", parent);
  if (parent) ResetIn(child, *parent);
  return child;
}

Node& UGUITools::AddChild(Node& parent, const Node& source) {
  Node& child = Copy(source, &parent);
  ResetIn(child, parent);
  return child;
}

void UGUITools::SizeAsWidget(Node& node) { node.GetOrAdd<Rect>().SetSizeDelta({100, 100}); }

Image& UGUITools::AddSprite(Node& node, std::shared_ptr<const Sprite> sprite) {
  auto& image = node.GetOrAdd<Image>();
  image.SetSprite(std::move(sprite));
  return image;
}

void UGUITools::Destroy(Node* node) {
  if (!node) return;
  node->SetParent(nullptr);
  ::Destroy(node);
}

void UGUITools::DestroyChildren(Node& node) {
  while (!node.Children().empty()) Destroy(node.Children().front());
}

void UGUITools::SetActive(Node* node, bool state, bool compatibilityMode) {
  if (!node) return;
  node->SetActive(state);
  if (!state || !compatibilityMode || std::ranges::any_of(node->Children(), &Node::Active)) return;
  for (Node* child : std::vector(node->Children())) SetActive(child, true);
}

void UGUITools::SetActiveChildren(Node& node, bool state) {
  for (Node* child : std::vector(node.Children())) child->SetActive(state);
}

void UGUITools::SetChildLayer(Node& node, int layer) {
  for (Node* child : node.Children()) child->SetLayerBelow(layer);
}

Camera* UGUITools::FindCameraForLayer(int layer) {
  const auto sees = [=](const Camera* camera) { return camera && camera->Mask() & 1 << layer; };
  if (Camera* main = MainCamera(); sees(main)) return main;
  const auto found = std::ranges::find_if(Cameras(), sees);
  return found == Cameras().end() ? nullptr : *found;
}

std::string UGUITools::GetHierarchy(const Node* node) {
  if (!node) return "";
  return node->Parent() ? GetHierarchy(node->Parent()) + "\\" + node->Name() : node->Name();
}

std::string UGUITools::GetFuncName(const Component* object, const std::string& method) {
  if (!object) return "<null>";
  return method.empty() ? object->Class().name : object->Class().name + "/" + method;
}

void UGUITools::CallByName(Component& component, const std::string& operation) {
  const auto& operations = component.Class().operations;
  if (const auto found = operations.find(operation); found != operations.end()) found->second(component, {});
}

float UGUITools::SoundVolume() { return ThePreferences().Float(soundKey, 1); }
void UGUITools::SetSoundVolume(float value) {
  if (value != SoundVolume()) ThePreferences().Set(soundKey, value);
}

AudioSource* UGUITools::PlaySound(std::shared_ptr<AudioClip> clip, float volume, float pitch) {
  auto& last = The<LastSound>();
  const double now = TheClock().unscaledTime;
  if (clip && clip.get() == last.clip && now < last.time + 0.1) return nullptr;
  last = {clip.get(), now};
  const float loudness = SoundVolume() * volume;
  if (!clip || loudness <= 0.01f) return nullptr;

  auto* listener = AudioListener::Active();
  if (!listener) {
    Camera* camera = MainCamera() ? MainCamera() : Cameras().empty() ? nullptr : Cameras().front();
    if (!camera) return nullptr;
    listener = &camera->node.Add<AudioListener>();
  }
  auto& source = listener->node.GetOrAdd<AudioSource>();
  source.SetPriority(50);
  source.SetPitch(pitch);
  source.PlayOnce(std::move(clip), loudness);
  return &source;
}

UGUITools::Points UGUITools::GetSides(const Camera& camera, std::optional<float> depth, const Node* relativeTo) {
  Points points = Seen(camera, depth, {Vec2{0, 0.5f}, Vec2{0.5f, 1}, Vec2{1, 0.5f}, Vec2{0.5f, 0}});
  const Screen& screen = TheScreen();
  if (camera.Ortho()) {  // on a screen of odd size the middle lies between two pixels
    const Vec3 shift(screen.width % 2 ? -1.f / screen.width : 0, screen.height % 2 ? 1.f / screen.height : 0, 0);
    for (Vec3& point : points) point += shift;
  }
  return SeenFrom(relativeTo, points);
}

UGUITools::Points UGUITools::GetWorldCorners(const Camera& camera, std::optional<float> depth, const Node* relativeTo) {
  return SeenFrom(relativeTo, Seen(camera, depth, {Vec2{0, 0}, Vec2{0, 1}, Vec2{1, 1}, Vec2{1, 0}}));
}

Vec2 UGUITools::ScreenSize() { return Vec2(TheScreen().width, TheScreen().height); }

bool UGUITools::Save(const std::string& fileName, std::optional<std::string_view> bytes) {
  const auto fail = [](const std::string& why) {
    Log::Error("{}", why);
    return false;
  };
  if (!FileUtils::IsInside(fileName)) return fail(fileName + " lies outside of the player's folder");
  const std::string path = ThePaths().persistent + "/" + fileName;
  if (bytes) {
    const auto written = WriteFile(path, *bytes);
    return written || fail(written.error());
  }
  std::error_code error;
  std::filesystem::remove(path, error);
  return !error || fail(error.message());
}

std::optional<std::string> UGUITools::Load(const std::string& fileName) {
  if (!FileUtils::IsInside(fileName)) return {};
  auto bytes = ReadFile(ThePaths().persistent + "/" + fileName);
  return bytes ? std::optional(std::move(*bytes)) : std::nullopt;
}

std::optional<std::string> UGUITools::KeyToCaption(Key key) {
  static const std::map<Key, std::string> captions{
      {Key::Backspace, "BS"}, {Key::Tab, "Tab"}, {Key::Enter, "NT"}, {Key::Escape, "Esc"}, {Key::Space, "SP"},
      {Key::Delete, "Del"},   {Key::Up, "UP"},   {Key::Down, "DN"},  {Key::Right, "RT"},   {Key::Left, "LT"},
      {Key::Home, "Home"},    {Key::End, "End"}, {Key::Shift, "LS"}, {Key::Control, "LC"}, {Key::Alt, "LA"}};
  if (const auto found = captions.find(key); found != captions.end()) return found->second;
  const int code = std::to_underlying(key), letter = code - std::to_underlying(Key::Letter), digit = code - 128 - '0';
  if (key >= Key::F1 && key <= Key::F12) return fmt::format("F{}", code - std::to_underlying(Key::F1) + 1);
  if (letter >= 0 && letter < 26) return std::string(1, static_cast<char>('A' + letter));
  if (digit >= 0 && digit < 10) return std::to_string(digit);
  return {};
}

std::string UGUITools::Clipboard() { return TheDesktop().Clipboard(); }
void UGUITools::SetClipboard(std::string text) { TheDesktop().SetClipboard(std::move(text)); }

void UGUITools::MakePixelPerfect(const Node& node) {
  for (Graphic* graphic : node.GetAllBelow<Graphic>(true)) graphic->SetNativeSize();
}

Vec3 UGUITools::Round(const Vec3& value) { return {::Round(value.x), ::Round(value.y), ::Round(value.z)}; }
Color UGUITools::ApplyPMA(Color color) { return {color.r * color.a, color.g * color.a, color.b * color.a, color.a}; }
int UGUITools::RandomRange(int min, int max) { return min == max ? min : Random::Int(min, max + 1); }
