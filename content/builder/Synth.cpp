/*
 * Turns the description of a sound into stereo samples. synthesize sizes both channels, lets
 * addTone and addNoise mix each child into them, adds the echo and scales the result to its peak.
 * Parts are added to what the buffers already hold and wrap round at their end, so the buffers
 * need their final size beforehand. The wave cache and the random generator last for one call and
 * are shared by its parts, so the order of the parts influences start phases and noise.
 */
#include "builder/Synth.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>
#include <map>
#include <random>
#include <stdexcept>
#include <string_view>
#include <tuple>

namespace {

// "A4" is 440 Hz; "#" may follow the letter. A plain number is in hertz.
double frequency(const char* text) {
  if (std::isdigit(static_cast<unsigned char>(*text))) return std::strtod(text, nullptr);
  constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};  // A to G above C
  if (*text < 'A' || *text > 'G') throw std::runtime_error(std::string("'") + text + "' is no note");
  int step = steps[*text - 'A'];
  if (*++text == '#') ++step, ++text;
  // Octaves begin at C, and the exponent counts semitones from A4. "A4" gives (9 - 9 + 0) / 12 =
  // 0, so 440; "C5" gives (0 - 9 + 12) / 12 = 0.25, about 523.25 Hz.
  return 440 * std::pow(2, (step - 9 + 12 * (std::atoi(text) - 4)) / 12.0);
}

// `phase` counts whole turns, `age` seconds. Bell, pluck and drum fade here already, on top of the
// envelope that Shape applies later. A kind not named here is a plain sine.
double wave(std::string_view kind, double phase, double age) {
  const double turn = 2 * M_PI * phase;
  if (kind == "bell") {
    return std::sin(turn) * std::exp(-2.2 * age) + 0.45 * std::sin(turn * 2.756) * std::exp(-5 * age) +
           0.2 * std::sin(turn * 5.404) * std::exp(-9 * age);
  }
  if (kind == "pluck") {
    double sum = 0;
    // Higher partials start weaker and die sooner: the first decays at a rate of 3.1, the seventh
    // at 13.3.
    for (int part = 1; part <= 7; ++part) sum += std::sin(turn * part) / part * std::exp(-(1.4 + 1.7 * part) * age);
    return sum;
  }
  if (kind == "pad") {
    return 0.6 * std::sin(turn) + 0.3 * std::sin(turn * 1.004) + 0.22 * std::sin(turn * 2.003) +
           0.08 * std::sin(turn * 3);
  }
  if (kind == "drum") return std::sin(turn) * std::exp(-9 * age);
  return std::sin(turn);
}

struct Shape {  // how loud a part is at a time of its life
  double length, attack, release, volume;
  // The smallest term wins: the ramp up, full level, or the ramp down to the end. Volume 0.3 and
  // attack 0.01 give 0.15 at age 0.005, if the release hasn't begun.
  double at(double age) const { return volume * std::min({1.0, age / attack, (length - age) / release}); }
};

Shape shapeOf(pugi::xml_node part) {
  const double length = part.attribute("length").as_double(0.3);
  // The lower bounds keep at() from dividing by zero. Without a release of its own a part takes
  // 0.08 s or half its length, whichever is less.
  return {length, std::max(0.002, part.attribute("attack").as_double(0.004)),
          std::max(0.004, part.attribute("release").as_double(std::min(0.08, length / 2))),
          part.attribute("volume").as_double(0.3)};
}

// Music plays the same few notes again and again, so the wave of each is computed once.
using Waves = std::map<std::tuple<std::string_view, double, double, double>, std::vector<float>>;

void addTone(pugi::xml_node part, Waves& waves, Samples& into, size_t start) {
  const Shape shape = shapeOf(part);
  const char* note = part.attribute(part.attribute("hz") ? "hz" : "note").value();
  const double from = frequency(note), to = part.attribute("to") ? frequency(part.attribute("to").value()) : from;
  const double pan = part.attribute("pan").as_double(), trill = part.attribute("trill").as_double();
  const std::string_view kind = part.attribute("wave").value();
  // The key holds just what shapes the raw wave; volume, envelope, trill and pan are applied while
  // mixing, so notes that differ in those share an entry. A new entry is empty, which is how the
  // loop below knows that it has to compute.
  std::vector<float>& values = waves[{kind, from, to, shape.length}];
  double phase = 0.37 * double(waves.size());  // notes that start together don't peak together
  while (values.size() < size_t(shape.length * Samples::rate)) {
    const double age = double(values.size()) / Samples::rate;
    // Adding up the phase keeps the wave free of jumps while the pitch glides. The glide is even
    // in semitones: from 440 to 880 it passes 622 Hz at half time.
    phase += from * std::pow(to / from, age / shape.length) / Samples::rate;
    values.push_back(float(wave(kind, phase, age)));
  }
  for (size_t i = 0; i < values.size(); ++i) {
    const double age = double(i) / Samples::rate;
    double value = values[i] * shape.at(age);
    // The loudness swings between 0.44 and 1, `trill` times a second.
    if (trill > 0) value *= 0.72 + 0.28 * std::sin(2 * M_PI * trill * age);
    const size_t at = (start + i) % into.left.size();
    // Panning only weakens the far side: -0.3 leaves the left at full level and the right at 0.7.
    into.left[at] += float(value * (1 - std::max(0.0, pan)));
    into.right[at] += float(value * (1 + std::min(0.0, pan)));
  }
}

// Noise around a pitch: two resonant filters, left and right apart.
void addNoise(pugi::xml_node part, std::mt19937& random, Samples& into, size_t start) {
  const Shape shape = shapeOf(part);
  const double center = part.attribute("hz").as_double(1000), width = part.attribute("width").as_double(center);
  const double swell = part.attribute("swell").as_double(), speed = part.attribute("speed").as_double(0.23);
  // The radius sets how long the filter rings: a width of 600 gives about 0.958, and a narrower
  // band comes closer to 1. It stays below 1, and the filter stable, while the width is positive.
  const double radius = std::exp(-M_PI * width / Samples::rate), turn = 2 * M_PI * center / Samples::rate;
  // A narrow band resonates more strongly, so its input is turned down.
  const double gain = (1 - radius * radius) * 1.6;
  std::uniform_real_distribution<double> any(-1, 1);
  for (auto* side : {&into.left, &into.right}) {
    // Each side starts with an empty filter but goes on with the same generator, so the two get
    // different noise.
    double one = 0, two = 0;
    const double offset = side == &into.left ? 0 : 1.7;
    for (size_t i = 0; i < size_t(shape.length * Samples::rate); ++i) {
      const double age = double(i) / Samples::rate;
      const double value = gain * any(random) + 2 * radius * std::cos(turn) * one - radius * radius * two;
      two = one, one = value;
      // The bracket stays between 0 and 1, so a swell of 0.3 moves the loudness between 0.7 and 1.
      const double loud = 1 - swell +
                          swell * (0.5 + 0.3 * std::sin(2 * M_PI * speed * age + offset) +
                                   0.2 * std::sin(2 * M_PI * speed * 2.37 * age + 2 * offset));
      (*side)[(start + i) % side->size()] += float(value * shape.at(age) * loud);
    }
  }
}

// Four feedback delays of about 35 to 66 ms run side by side; their unequal lengths keep the
// repeats from falling together. `spread` lengthens them all, which makes the two channels differ.
void addEcho(std::vector<float>& side, double amount, int spread) {
  std::vector<float> wet(side.size());
  for (int delay : {1557, 1867, 2341, 2917}) {
    delay += spread;
    std::vector<float> line(size_t(delay), 0.f);
    float soft = 0;
    for (size_t round = 0; round < 2; ++round) {  // the second time with the tail of the first
      for (size_t i = 0; i < side.size(); ++i) {
        float& held = line[i % size_t(delay)];
        // A low-pass in the feedback: each repeat comes back duller, and the factor 0.8 below
        // makes it weaker too.
        soft += 0.35f * (held - soft);
        if (round) wet[i] += soft;
        held = side[i] + soft * 0.8f;
      }
    }
  }
  // Done last because the delays must read the dry sound in both rounds. The quarter averages the
  // four lines.
  for (size_t i = 0; i < side.size(); ++i) side[i] += wet[i] * float(amount * 0.25);
}

}  // namespace

Samples synthesize(pugi::xml_node sound) {
  double length = sound.attribute("length").as_double();
  for (pugi::xml_node part : sound.children()) {
    // Without a given length the sound lasts until its latest part ends, plus 0.05 s. A tone of
    // 0.4 s at 0 with an echo of 0.5 gets 0.45 + 0.6 = 1.05 s.
    if (!sound.attribute("length")) {
      length = std::max(length, part.attribute("at").as_double() + part.attribute("length").as_double(0.3) + 0.05);
    }
  }
  const double echo = sound.attribute("echo").as_double();
  if (!sound.attribute("length")) length += echo * 1.2;
  Samples samples;
  // The minimum keeps the buffers from being empty, since the parts take positions modulo their
  // size.
  samples.left.resize(size_t(std::max(0.05, length) * Samples::rate));
  samples.right.resize(samples.left.size());
  // The fixed seed gives the same noise for the same description on each run.
  std::mt19937 random(7);
  Waves waves;
  for (pugi::xml_node part : sound.children()) {
    const size_t start = size_t(part.attribute("at").as_double() * Samples::rate);
    if (std::string_view(part.name()) == "tone") {
      addTone(part, waves, samples, start);
    } else if (std::string_view(part.name()) == "noise") {
      addNoise(part, random, samples, start);
    } else {
      throw std::runtime_error(std::string("a sound has tones and noises, no '") + part.name() + "'");
    }
  }
  if (echo > 0) addEcho(samples.left, echo, 0), addEcho(samples.right, echo, 41);
  float loudest = 0;
  for (auto* side : {&samples.left, &samples.right})
    for (float value : *side) loudest = std::max(loudest, std::abs(value));
  // One gain for both channels keeps their balance, and the lower bound avoids dividing by zero
  // when all is silent. Volumes of the parts therefore count only relative to each other.
  const float gain = float(sound.attribute("volume").as_double(0.6)) / std::max(loudest, 1e-6f);
  for (auto* side : {&samples.left, &samples.right})
    for (float& value : *side) value *= gain;
  return samples;
}
