/*
 * Plays a finger and a camera against the character creation view and looks at where the model and
 * the camera end up. Marks placed under the stage give the camera its goals: Activate() puts it on
 * the general mark at once, ZoomInToFace() moves it to a face mark over several frames. Input
 * passes through the global input object, whose frame the case ends by hand after the rig's frame.
 */
#include "client/VHUI/VHUICharSelect/VHUICharSelectMainCam.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelectMap.h"
#include "engine/services/Services.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Input.h"
#include "tests/client/VHGame/ModelRig.h"

using engine::GameObject;
using engine::Vec3;

TEST_CASE("a finger turns the character; the camera goes from mark to mark") {
  ModelRig rig;
  engine::TheServices().device->SetScreen({1000, 500});
  GameObject& camera = GameObject::Create("Camera");
  auto& lens = camera.AddComponent<engine::Camera>();
  auto& main_cam = camera.AddComponent<VHUICharSelectMainCam>();
  main_cam.Cam = &lens;

  GameObject& stage = GameObject::Create("Create");
  stage.SetActive(false);
  auto& view = stage.AddComponent<VHUICharCreateView>();
  const auto mark = [&](Vec3 at, float turn) {
    GameObject& object = GameObject::Create("Mark", &stage);
    object.SetLocalPosition(at);
    object.SetLocalRotation(engine::Quat::AngleAxis(turn, {0, 1, 0}));
    return &object;
  };
  view._CamPos = mark({0, 0.9f, -5}, 0);
  view._ZoomCamPos = {mark({0, 1.6f, -1}, 350), mark({0, 1.5f, -1}, 20)};
  view._PC = &GameObject::Create("Character", &stage).AddComponent<VHUIPC>();
  view.Initialize();
  view.Activate();
  view.ResetPC(2, 1, 1, 1, 1);
  CHECK(lens.field_of_view == 38);
  CHECK(camera.LocalPosition() == Vec3{0, 0.9f, -5});

  const auto frame = [&] {
    rig.Frames(1);
    // Without this the input would not move on to its next frame, since the case itself owns that
    // step here.
    engine::TheInput().EndFrame();
  };
  const auto drag = [&] {  // over a quarter of the screen
    engine::TheInput().Press(1, {500, 250});
    frame();
    engine::TheInput().Move(1, {750, 250});
    for (int i = 0; i < 20; ++i) frame();
    engine::TheInput().Release(1);
    frame();
    frame();
    return view._PC->Owner().Child("MODEL")->LocalRotation().ToEuler().y;
  };
  CHECK(drag() == doctest::Approx(270).epsilon(0.01));
  GameObject& canvas = GameObject::Create("Canvas");
  canvas.AddComponent<engine::Canvas>();
  // A filled image on a canvas covers the screen, so the same drag now lands on it and the
  // character must keep the angle it had.
  engine::Fill(GameObject::Create("Button", &canvas));
  canvas.Child("Button")->AddComponent<engine::Image>();
  CHECK(drag() == doctest::Approx(270).epsilon(0.01));  // it was the button's

  view.ZoomInToFace(0, 0);
  rig.Frames(5);
  const float turn = camera.LocalRotation().ToEuler().y;
  // From 0 to 350 degrees the short way is ten degrees backwards, so halfway the angle reads
  // between 350 and 360. Going the long way it would pass through values such as 100.
  CHECK(turn > 349.f);      // not all the way round
  view.ZoomInToFace(2, 1);  // the last mark stands for those that are missing
  rig.Frames(12);
  CHECK((camera.LocalPosition() - Vec3{0, 1.5f, -1}).Length() < 0.01f);
  view.ZoomInToFace(0, 0);
  view.Activate();  // at once, whatever is under way
  rig.Frames(12);
  // Compared exactly, without a tolerance: if the zoom begun just before Activate() still ran
  // during these 12 frames, the camera would have left the mark.
  CHECK(camera.LocalPosition() == Vec3{0, 0.9f, -5});
}
