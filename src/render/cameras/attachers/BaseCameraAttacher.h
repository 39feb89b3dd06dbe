/*
 * Keeps one attachment per camera, made when that camera first draws the node and updated at each
 * later draw. Clean runs before each draw, each frame and on disabling, and lets go of pairs whose
 * camera is gone or no longer wanted. Subclasses supply the making, checking, updating and
 * removal.
 */
#pragma once
#include "engine/cameras/Camera.h"

// An effect that needs something of its own, a T, on every camera that draws its node.
template <class T>
class BaseCameraAttacher : public Component {
 public:
  virtual void OnWillRenderObject(Camera& cam) {
    Clean();
    // A shared copy keeps the attachment alive during the update, even if its pair leaves the
    // list.
    auto attach = AttachmentOf(cam);
    if (!attach) attach = m_attachCamPairs.emplace_back(cam, OnAddAttachmentToCamera(cam)).second;
    OnAttachmentUpdate(cam, *attach, CheckUpdate(cam, *attach));
  }

  void OnDrawnBy(Camera& cam) override { OnWillRenderObject(cam); }
  void OnFrame() override { Clean(); }
  void OnDisable() override { Clean(); }
  void OnDestroy() override {
    // The list is emptied first, so a removal callback finds no attachment through AttachmentOf.
    for (const auto& [cam, attach] : std::exchange(m_attachCamPairs, {}))
      OnRemoveAttachmentFromCamera(nullptr, *attach);
  }

 protected:
  virtual bool CheckUpdate(Camera& cam, T& attach) = 0;
  virtual bool CheckRemoveAttackment(Camera& cam, T& attach) = 0;  // not asked where the camera is gone
  virtual std::shared_ptr<T> OnAddAttachmentToCamera(Camera& cam) = 0;
  virtual void OnRemoveAttachmentFromCamera(Camera* cam, T& attach) = 0;  // none: it is gone, or this effect goes
  virtual void OnAttachmentUpdate(Camera& cam, T& attach, bool isVaild) = 0;

  std::shared_ptr<T> AttachmentOf(const Camera& cam) const {
    const auto found = std::ranges::find_if(m_attachCamPairs, [&](const auto& pair) { return pair.first == &cam; });
    return found == m_attachCamPairs.end() ? nullptr : found->second;
  }

  std::vector<std::pair<Handle<Camera>, std::shared_ptr<T>>> m_attachCamPairs;

 private:
  void Clean() {
    // The callbacks run in the middle of the erasure, so they must not change the list themselves.
    std::erase_if(m_attachCamPairs, [this](const auto& pair) {
      const auto& [cam, attach] = pair;
      if (cam && !CheckRemoveAttackment(*cam, *attach)) return false;
      OnRemoveAttachmentFromCamera(cam, *attach);
      return true;
    });
  }
};
