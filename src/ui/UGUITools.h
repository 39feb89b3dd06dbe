#pragma once
#include <array>
#include <optional>

#include "engine/nodes/Component.h"

class AudioClip;
class AudioSource;
class Camera;
class Image;
enum class Key : int;
struct Sprite;

// What pages do with nodes all day, beyond what a node does by itself.
class UGUITools {
 public:
  // With the parent's layer, at zero and unscaled.
  static Node& AddChild(Node* parent);
  static Node& AddChild(Node& parent, const Node& source);  // a copy
  template <class T>
  static T& AddChild(Node* parent) {
    Node& child = AddChild(parent);
    child.SetName(GetTypeName<T>());
    return child.Add<T>();
  }
  template <class T>
  static T& AddWidget(Node& parent) {
    T& widget = AddChild<T>(&parent);
    SizeAsWidget(widget.node);
    return widget;
  }
  template <class T>
  static T& AddMissingComponent(Node& node) {
    return node.GetOrAdd<T>();
  }
  static Image& AddSprite(Node& node, std::shared_ptr<const Sprite> sprite);

  // Gone from their parent at once, so that it can be filled again in the same frame.
  static void DestroyChildren(Node& node);
  static void Destroy(Node* node);
  static void Destroy(Component* component) { ::Destroy(component); }
  static void DestroyImmediate(auto* object) { ::Destroy(object); }  // at the frame's end too, and stays in its parent

  // With `compatibilityMode`, children come too where none of them is active by itself, and theirs likewise.
  static void SetActive(Node* node, bool state, bool compatibilityMode = true);
  static void Activate(Node& node, bool compatibilityMode = false) { SetActive(&node, true, compatibilityMode); }
  static void Deactivate(Node& node) { node.SetActive(false); }
  static void SetActiveSelf(Node& node, bool state) { node.SetActive(state); }
  static void SetActiveChildren(Node& node, bool state);
  static bool GetActive(const Node* node) { return node && node->ActiveInTree(); }
  static bool GetActive(const Component* component) { return component && component->IsActive(); }

  static void SetLayer(Node& node, int layer) { node.SetLayerBelow(layer); }
  static void SetChildLayer(Node& node, int layer);
  static Camera* FindCameraForLayer(int layer);  // the main camera, if it sees the layer

  template <class T>
  static T* FindInParents(const Node* node) {
    return node ? node->GetAbove<T>() : nullptr;
  }
  template <class T>
  static std::vector<T*> FindActive() {
    return FindAll<T>();
  }
  static Node& GetRoot(Node& node) { return node.Top(); }
  static bool IsChild(const Node* parent, const Node* child) { return parent && child && child->IsBelow(*parent); }
  static std::string GetHierarchy(const Node* node);  // "Canvas\Page\Title"

  // Names of classes, without a leading "UI".
  template <class T>
  static std::string GetTypeName() {
    return ShortName(TypeName<T>());
  }
  static std::string GetTypeName(const Component* object) { return object ? ShortName(object->Class().name) : "Null"; }
  static std::string GetFuncName(const Component* object, const std::string& method);  // "Page/Close"

  // These call an operation by name: on all that is active, on each T of a node, and of all nodes below it too.
  static void Broadcast(std::string_view operation, const Any& param = {}) { SendAll(operation, param); }
  template <class T>
  static void Execute(const Node& node, const std::string& operation) {
    for (T* component : node.GetAll<T>()) CallByName(*component, operation);
  }
  template <class T>
  static void ExecuteAll(const Node& root, const std::string& operation) {
    for (T* component : root.GetAllBelow<T>(true)) CallByName(*component, operation);
  }

  static float SoundVolume();
  static void SetSoundVolume(float value);  // is remembered
  // None where it is too quiet to hear, or the same sound began a moment ago.
  static AudioSource* PlaySound(std::shared_ptr<AudioClip> clip, float volume = 1, float pitch = 1);

  // Points on the edges of what a camera sees, by default halfway into its depth, in the space of `relativeTo`.
  using Points = std::array<Vec3, 4>;
  static Points GetSides(const Camera& camera, std::optional<float> depth = {}, const Node* relativeTo = nullptr);
  static Points GetWorldCorners(const Camera& camera, std::optional<float> depth = {},
                                const Node* relativeTo = nullptr);

  static Vec2 ScreenSize();

  // Files below the player's own folder. Without bytes the file is deleted.
  static bool Save(const std::string& fileName, std::optional<std::string_view> bytes);
  static std::optional<std::string> Load(const std::string& fileName);
  static constexpr bool fileAccess = true;

  static std::optional<std::string> KeyToCaption(Key key);  // two or three letters

  static std::string Clipboard();  // of the system
  static void SetClipboard(std::string text);

  static void MakePixelPerfect(const Node& node);  // every widget at the size of its picture
  static Vec3 Round(const Vec3& value);
  static Color ApplyPMA(Color color);        // premultiplied
  static int RandomRange(int min, int max);  // both may come

 private:
  static void SizeAsWidget(Node& node);
  static std::string ShortName(const std::string& name) { return name.substr(name.starts_with("UI") ? 2 : 0); }
  static void CallByName(Component& component, const std::string& operation);
};
