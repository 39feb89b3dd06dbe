#include "render/models/parts/ModelBuffMounter.h"

#include "render/models/ModelRenderKit.h"

void ModelBuffMounter::Initialize() {
  if (!buffA) buffA = MakeNode("buffa", modelRenderKit.GetBoneByName("Bip001 HeadNub"));
  if (!buffB) buffB = MakeNode("buffb", modelRenderKit.GetBoneByName("Bip001 Spine"));
}

// A mount lasts until the frame's end. Without its name it is not taken for one that is made meanwhile.
void ModelBuffMounter::UnInitialize() {
  for (Node* mount : {buffA.Get(), buffB.Get()}) {
    if (!mount) continue;
    modelRenderKit.ForgetBone(mount->Name());
    mount->SetName("");
    Destroy(mount);
  }
  buffA = buffB = nullptr;
}

void ModelBuffMounter::Tick() {
  for (Node* mount : {buffA.Get(), buffB.Get()}) {
    if (mount && mount->Rotation() != Quat::identity) mount->SetRotation(Quat::identity);
  }
}
