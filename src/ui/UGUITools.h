#pragma once
#include <array>
#include <optional>

#include "engine/nodes/Component.h"

class AudioClip;
class AudioSource;
class Camera;

// What pages do with nodes all day, beyond what a node does by itself.
class UGUITools {
 public:
  // With the parent's layer, at zero and unscaled.
  static Node& AddChild(Node* parent);
  static Node& AddChild(Node& parent, const Node& source);  // a copy
  template <class T>
  static T& AddChild(Node* parent) {
    Node& child = AddChild(parent);
    child.SetName(TypeName<T>());
    return child.Add<T>();
  }
  template <class T>
  static T& AddMissingComponent(Node& node) {
    return node.GetOrAdd<T>();
  }

  // Gone from their parent at once, so that it can be filled again in the same frame.
  static void DestroyChildren(Node& node);
  static void Destroy(Node* node);

  // With `compatibilityMode`, children come too where none of them is active by itself, and theirs likewise.
  static void SetActive(Node* node, bool state, bool compatibilityMode = true);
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
  static bool IsChild(const Node* parent, const Node* child) { return parent && child && child->IsBelow(*parent); }
  static std::string GetHierarchy(const Node* node);  // "Canvas\Page\Title"

  // Calls an operation by name on each T of the node, and of all nodes below.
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

  static std::string Clipboard();  // of the system
  static void SetClipboard(std::string text);

  static void MakePixelPerfect(const Node& node);  // every widget at the size of its picture
  static Vec3 Round(const Vec3& value);
  static Color ApplyPMA(Color color);        // premultiplied
  static int RandomRange(int min, int max);  // both may come

 private:
  static void CallByName(Component& component, const std::string& operation);
};
