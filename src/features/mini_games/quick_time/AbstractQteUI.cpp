/*
 * Drives the scene behind the ring: it loads a model, lets it come in, and answers the game's
 * steps with animations and stars. InitUI stores the ready callback and starts the load;
 * LoadModelCallBack then has the subclass place the model, and ComeIn calls ready after the first
 * animation has had a second. From then on the page calls PreQTE, the steps of each attempt and
 * OnQTEEnd in that order. The chest and the rod differ in where the model hangs and what they
 * play.
 */
#include "features/mini_games/quick_time/AbstractQteUI.h"

#include "assets/AssetManager.h"

static Class<QTEUIBox> qTEUIBoxEntry{"QTEUIBox"};
static Class<QTEUIFish> qTEUIFishEntry{"QTEUIFish"};

// Their rows in TableScriptableModel.
enum SimpleModelId { yaoshi_obj_701 = 24, hudong_QTE_yugan_901 = 25 };

void AbstractQteUI::InitUI(Callback<void()> ready, const std::string&, int allcount) {
  initover = std::move(ready);
  // Centres the row of stars, which stand 68 apart: three land at -68.8, -0.8 and 67.2, two at
  // -32.1 and 35.9. Other counts leave startPos as it is.
  if (allcount == 3) startPos = -68.8f;
  if (allcount == 2) startPos = -32.1f;
}

void AbstractQteUI::LoadModel(int simpleModelId) {
  modelKit->LoadSimpleModel(simpleModelId, {this, &AbstractQteUI::LoadModelCallBack});
}

void AbstractQteUI::LoadModelCallBack(bool result, Node* model) {
  // After a failed load ComeIn isn't run, so ready isn't called either.
  if (!result || !model) return;
  model->SetLayerBelow(layers::UI);
  // Comes before the resets below, because they are relative to the parent that Place chooses.
  Place(*model);
  model->SetLocalPosition({});
  model->SetLocalRotation({});
  model->SetLocalScale(Vec3::one);
  Run(ComeIn());
}

Routine AbstractQteUI::ComeIn() {
  Play(FirstAnimation());
  co_await Seconds(1);
  initover();
}

void AbstractQteUI::FlyStar() {
  constexpr float apart = 68;
  starRoot.SetActive(true);
  Node& flying = star.Copy().node;
  // The index moves on with each star and stars are flown for hits alone, so a miss leaves no gap
  // in the row.
  const Vec3 from{0, 155.6f, 0}, to{startPos + apart * static_cast<float>(index++), 0, 0};
  // Puts the copy at its starting point at once, whatever position the template had.
  flying.rect->SetAnchored(from.XY());
  Tweener::Begin<UGUITweenPosition>(flying, from, to, 1, 0.6f, EaseMethod::Linear, Tweener::Style::Once);
}

void QTEUIBox::InitUI(Callback<void()> ready, const std::string& path, int allcount) {
  AbstractQteUI::InitUI(std::move(ready), path, allcount);
  LoadModel(yaoshi_obj_701);
}

void QTEUIBox::Place(Node& model) {
  constexpr float seconds = 1.2f;
  // The tween type can't be deduced from the arguments, which is why the calls below name
  // operator() explicitly.
  const auto grow = [&]<class Tween>(Vec3 from, Vec3 to) {
    // Moves modelRoot and not the model, whose own rotation and scale LoadModelCallBack resets
    // right afterwards.
    Tweener::Begin<Tween>(*modelRoot, from, to, seconds, 0, EaseMethod::Linear, Tweener::Style::Once);
  };
  model.SetParent(modelRoot, Keep::Local);
  grow.operator()<UGUITweenScale>(Vec3::one * 576, Vec3::one * 720);
  grow.operator()<UGUITweenRotation>({0, 180, 0}, {13.62f, 151.725f, -6.973f});
}

void QTEUIBox::PreQTE() {
  Play(yaoshi_opening);
  yaoshi.SetActive(true);
}

void QTEUIBox::OnDecidedCallback(bool result) {
  // Freezes the key on a hit and on a miss alike; the next OneDecidedStart plays the opening
  // again.
  modelKit->PlayAnimationSpeed(0);
  if (result) FlyStar();
}

void QTEUIBox::OnQTEEnd() {
  Play(yaoshi_End);
  yaoshi.SetActive(false);
  dakai.SetActive(true);
}

void QTEUIFish::InitUI(Callback<void()> ready, const std::string& path, int allcount) {
  AbstractQteUI::InitUI(std::move(ready), path, allcount);
  // Set before the load begins, since Place reads it when the model arrives.
  heldPath = "restobundle/" + path;
  LoadModel(hudong_QTE_yugan_901);
}

void QTEUIFish::Place(Node& model) {
  const auto view = AssetManager::Instance().LoadAssetImmediately<Template>(heldPath);
  if (view) {
    cameraRoot = Copy(*view, modelRoot);
  } else {
    // Nothing was loaded, so no path is kept; the model then hangs from modelRoot.
    heldPath.clear();
  }
  const bool hasMount = cameraRoot && !cameraRoot->Children().empty();
  // The template's first child is the mount. Without a template, or with one that has no children,
  // modelRoot serves instead.
  model.SetParent(hasMount ? cameraRoot->Children()[0] : modelRoot.Get(), Keep::Local);
}

void QTEUIFish::OnDecidedCallback(bool result) {
  if (result) FlyStar();
}

void QTEUIFish::OnDestroy() {
  if (!cameraRoot) return;
  // The copy goes before the asset it was made from is released.
  Destroy(cameraRoot);
  AssetManager::Instance().UnloadAsset(heldPath);
}
