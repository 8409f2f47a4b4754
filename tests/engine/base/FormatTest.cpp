/*
 * Checks that Format fills numbered placeholders alike for integers, floats and text, and that a
 * bad placeholder costs no more than its own value.
 */
#include "engine/base/Format.h"

#include <doctest/doctest.h>

using engine::Format;

TEST_CASE("placeholders show numbers the same way on every device") {
  CHECK(Format("{0:D3}/{1}", 7, "x") == "007/x");
  CHECK(Format("{0:D2}", -7) == "-07");
  CHECK(Format("{0:n0} {0:N0}", 1234567) == "1,234,567 1,234,567");
  CHECK(Format("{0:n0}", std::int64_t{-999}) == "-999");
  CHECK(Format("{0:F2}", 0.125f) == "0.13");
  CHECK(Format("{0:0.0}", 0.15f) == "0.2");  // the digits a reader sees, not the binary value
  CHECK(Format("{0:0.0}", 9.95) == "10.0");
  // A # digit vanishes when it is zero: 0.04 rounds to 0.0 and prints as "0".
  CHECK(Format("{0:0.##}|{1:0.##}|{2:0.#}", 1.5, 2.0, 0.04) == "1.5|2|0");
  CHECK(Format("{0:00}", 5.4f) == "05");
  CHECK(Format("{0:x2}{1:X2}", 10, 171) == "0aAB");
  CHECK(Format("{0}", 12.5f) == "12.5");
  CHECK(Format("{0:F0}", -0.2) == "0");
}

TEST_CASE("a damaged format stays readable") {
  CHECK(Format("{0} {1}", 1) == "1 {1}");
  CHECK(Format("{x} {0", 1) == "{x} {0");
  // Doubled braces give single ones, and the absurd width is ignored instead of padding the 5.
  CHECK(Format("{{0}} {0:D999999}%", 5) == "{0} 5%");
  CHECK(Format("100%}") == "100%}");
  CHECK(Format("{0:hello}", 3) == "3");
}
