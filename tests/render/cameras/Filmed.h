#pragma once
#include "engine/templates/Template.h"
#include "kit/game/Paged.h"
#include "render/cameras/CameraAnimHandler.h"
#include "render/cameras/CameraTools.h"

#define EXPECT_AT(actual, ...) \
  EXPECT_LT(Distance(actual, Vec3{__VA_ARGS__}), 0.01f) << (actual).x << ", " << (actual).y << ", " << (actual).z

// The cameras of the first scene, which follow a walker at the origin.
class Filmed : public Paged {
 protected:
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    cameras = CameraTools::Instance();
    cameras->SwitchSceneCamera(false, true);
    follow = cameras->GetSceneCameraController();
    follow->ParrentOffset = follow->cachedBaseParrentOffset = {6, 7, -6};  // whatever the first scene prefers
    follow->lookHeight = follow->curlookHeight = follow->cachedBaseLookHeight = 1;
    camera = cameras->_sceneCamera;
    walker = MakeNode("walker");
    CameraAnimHandler::Attach(*follow, *walker);
    Frames(1);
  }

  static Node& Written(std::string_view text) {  // in the words of a scene
    const Template written("written", *MakeNodes(form::Read(text).value(), "test").front());
    return Copy(written);
  }

  Handle<CameraTools> cameras;
  Handle<CameraController> follow;
  Handle<Camera> camera;
  Handle<Node> walker;
};
