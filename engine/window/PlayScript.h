#pragma once

#include <deque>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/GameObject.h"

namespace engine {

// Plays the client by written steps, one a line:
//
//   wait scene NAME      until that scene runs
//   wait widget WIDGET   until it is shown
//   wait text TEXT       until a text on the screen contains it
//   wait SECONDS
//   tap WIDGET           in its middle, as soon as nothing lies over it
//   tap at X Y           whatever is there, by parts of the screen from its lower left corner
//   drag WIDGET X Y      from its middle, by parts of the screen: 0 0.5 is half the height up
//   row LIST N           scrolls a list to its row N, which is then the widget "LIST/N"
//   compose TEXT         as a keyboard shows a syllable that isn't finished yet
//   press FINGER WIDGET  a finger, by its number, goes down in the widget's middle and stays
//   move FINGER X Y      that finger, by parts of the screen
//   release FINGER
//   wheel WIDGET N       the mouse wheel by N notches, away from the player
//   type TEXT            into the field that has the focus
//   enter                the Enter key
//   back                 the back key
//   shot FILE            writes a picture
//
// A widget is an object's name, or a path with the names of some objects above it:
// "_MailDlg/_CloseBtn". A number counts children: "_Rows/2" is the second row. Empty lines and
// those with '#' in front are passed over. A step that isn't fulfilled within 30 seconds ends the
// play.
class PlayScript {
 public:
  using TakePicture = std::function<void(const std::string& file)>;
  // Throws std::runtime_error for a line that is no step.
  PlayScript(std::string_view steps, TakePicture take_picture);

  // Before each frame. False when all is done; throws std::runtime_error with the line of a step
  // that failed, and why.
  bool Play();

 private:
  struct Step {
    int line;
    std::string text;                   // as it was written
    std::function<std::string()> play;  // what it still waits for; empty when it is done
    double patience;
  };
  void Read(const std::string& line, int number);
  void ReadFinger(const std::string& line, int number);
  // The middle of a widget that a finger would hit there; else says why none would.
  std::string Reach(const std::string& widget, Vec2& middle) const;
  std::string Tap(const std::string& widget, Vec2 drag);
  void TapAt(Vec2 at, Vec2 drag);
  void MoveFinger(int finger, Vec2 from, Vec2 way);

  std::vector<Step> steps_;
  std::size_t next_ = 0;
  double since_ = -1;                        // when the step began
  std::deque<std::function<void()>> moves_;  // of the finger, one a frame
  TakePicture take_picture_;
};

}  // namespace engine
