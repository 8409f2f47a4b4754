/*
 * Gives interface tests an engine, a canvas and simulated touches. Input is put in first and a
 * frame then delivers it; positions of the finger are in pixels, rectangles in units of half a
 * pixel.
 */
#pragma once

#include "engine/scene/Engine.h"
#include "engine/services/Services.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointer.h"

// An engine with a canvas of 1600 × 720 units on a screen of 800 × 360 pixels, and a finger.
struct UITest {
  UITest() {
    // The input is global and would otherwise carry presses over from an earlier test.
    engine::TheInput() = engine::Input();
    engine::TheServices().device->SetScreen({800, 360});
    root = &engine::GameObject::Create("Canvas");
    root->AddComponent<engine::Canvas>();
  }
  engine::GameObject& Add(const char* name, engine::Vec2 position, engine::Vec2 size,
                          engine::GameObject* parent = nullptr) {
    engine::GameObject& o = engine::GameObject::Create(name, parent ? parent : root);
    o.Rect().position = position;
    o.Rect().size = size;
    return o;
  }
  void Frame(double seconds = 1 / 60.0) {
    engine.Frame(seconds);
    // Ends the frame's input after the engine has seen it, so a press or typed text is not
    // delivered twice.
    engine::TheInput().EndFrame();
  }
  // Press and release need a frame each to be seen as two events.
  void Tap(engine::Vec2 at) {
    engine::TheInput().Press(0, at);
    Frame();
    engine::TheInput().Release(0);
    Frame();
  }
  void Tap(const engine::GameObject& o) { Tap(engine::PlaceOnScreen(o).Apply({})); }

  // The router is declared after the engine it refers to, so it is built later and destroyed
  // sooner. The member shares the namespace's name, but lookup before :: passes over variables.
  engine::Engine engine;
  engine::PointerRouter router{engine};
  engine::GameObject* root;
};
