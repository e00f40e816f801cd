/*
 * Checks what the glTF reader makes of a figure and what models and cameras then do with it:
 * bones, bounds, labels, blending and projection. The model tests start from the same sample
 * through figureFile(), and those about odd or damaged input overwrite bytes in place, so that the
 * lengths stored in the file stay right. Reading mirrors z, which is why depths are expected with
 * their sign turned.
 */
#include "base/FormatError.h"
#include "scene3d/figure.h"

using scene3d::PlayMode;

TEST(Gltf, MirrorsAModelIntoTheLeftHandedScene) {
  auto figure = scene3d::readGltf(figureFile());
  auto body = figure->findModel();
  EXPECT_EQ(body->frames(), 5);
  EXPECT_THAT(body->boneKey("ball", 0), At(1, 2, -3));
  // The hips move 8 in the four steps between five frames, so frame 2 stands at 4, mirrored to -4.
  EXPECT_THAT(body->boneKey("head", 2), At(0, 10, -4));
  EXPECT_THAT(body->bounds().min, At(-10, 0, -4));
  body->stopAt(4);
  // World positions include the figure's scale of 0.5: the head at (0, 10, -8) becomes (0, 5, -4).
  // Keys and bounds stay in the model's own units.
  EXPECT_THAT(body->boneWorld("head")[3], At(0, 5, -4));
  EXPECT_THAT(body->bounds().max, At(10, 20, -8));
  // With w at 0 only turn and scale apply: a length of 2 becomes 1, pointing along x after the
  // quarter turn.
  EXPECT_THAT(body->boneWorld("head") * glm::vec4(0, 0, -2, 0), At(1, 0, 0));
  EXPECT_TRUE(body->material("cloth")->shaded);
  EXPECT_EQ(body->material("cloth")->order, 2);
}

TEST(Gltf, AFlagMayBeANumber) {
  for (auto [written, shaded] : {std::pair{"1   ", true}, {"1.0 ", true}, {"0   ", false}}) {
    Bytes file = figureFile();
    auto flag = std::ranges::search(file, std::string_view(R"("shaded":true)"));
    ASSERT_FALSE(flag.empty());
    // Each replacement is padded to the four letters of "true", as spaces are harmless in JSON.
    std::copy_n(written, 4, flag.end() - 4);
    EXPECT_EQ(scene3d::readGltf(file)->material("cloth")->shaded, shaded) << written;
  }
}

TEST(Gltf, RefusesWhatTheParserLetsThrough) {
  const std::pair<std::string, std::string> damages[] = {
      {R"("count":3,"type":"VEC3")", R"("count":4,"type":"VEC3")"},
      {R"("count":3,"type":"VEC2")", R"("count":2,"type":"VEC2")"},
      {R"("byteOffset":36,"byteLength":24)", R"("byteOffset":3,"byteLength":924)"},
      {R"("children":[3])", R"("children":[0])"},
      {R"("joints":[3,2])", R"("joints":[3,9])"},
      {R"("joints":[3,2])", R"("joints":[3]  )"},
      {R"("material":0)", R"("material":1)"},
      {R"("skin":0)", R"("skin":1)"},
      {R"("sampler":1)", R"("sampler":2)"},
      {R"("indices":4)", R"("indices":6)"},
      {R"("source":0)", R"("source":1)"},
  };
  // Every pair has the same length, some through padding, so only the meaning of the JSON changes
  // and not the layout of the file.
  for (auto& [sound, damaged] : damages) {
    Bytes file = figureFile();
    auto place = std::search(file.begin(), file.end(), sound.begin(), sound.end());
    ASSERT_NE(place, file.end()) << sound;
    std::ranges::copy(damaged, place);
    EXPECT_THROW(scene3d::readGltf(file), FormatError) << damaged;
  }
}

TEST(Model, PlaysALabelInEachMode) {
  // Six advances from frame 1, with a "!" for each completion. A loop completes as it jumps from 3
  // back to 1, backAndForth when it sets out from 1 again, and once a single time, after which it
  // rests on 3.
  const std::pair<PlayMode, std::string> cases[] = {
      {PlayMode::loop, "23!123!1"}, {PlayMode::backAndForth, "2321!23"}, {PlayMode::once, "23!3333"}};
  for (auto& [mode, expected] : cases) {
    auto body = scene3d::readGltf(figureFile())->findModel();
    Scope scope;
    std::string played;
    body->onComplete = {scope, [&] { played += '!'; }};
    body->addLabel("middle", 1, 3);
    body->play("middle", 0, mode);
    // A label that doesn't exist leaves the one that is playing alone.
    body->play("unknown");
    for (int i = 0; i < 6; i++) body->advance(), played += std::to_string(body->frame());
    EXPECT_EQ(played, expected);
  }
}

TEST(Model, ClonesShareTheTimelineButNotThePose) {
  auto figure = scene3d::readGltf(figureFile());
  auto one = figure->findModel(), other = figure->clone()->findModel();
  one->appendTimeline(*scene3d::readGltf(figureFile())->findModel());
  other->play("step");
  // The five frames appended to the first model begin at 5, and its clone finds them too.
  EXPECT_EQ(other->frame(), 5);
  other->advance();
  other->stop();
  other->advance();
  EXPECT_THAT(other->pose()[0][3], At(0, 0, -2));
  EXPECT_THAT(one->pose()[0][3], At(0, 0, 0));
}

TEST(Model, BlendsFromThePresentPoseAndCarriesWhatIsAttached) {
  auto figure = scene3d::readGltf(figureFile());
  auto body = figure->findModel();
  auto hair = make<scene3d::Node>();
  body->attach(hair, "head");
  body->addLabel("start", 0, 0);
  body->stopAt(4);
  // Blends over four frames from the pose at z -4 to the one at 0, so a single advance moves the
  // hair by 1.
  body->play("start", 4);
  EXPECT_THAT(hair->worldPosition(), At(0, 5, -4));
  body->advance();
  EXPECT_THAT(hair->worldPosition(), At(0, 5, -3));
}

TEST(Camera, ProjectsWithXToTheRightAndKeepsItsAimWhenLevelled) {
  scene3d::Scene scene(1000, 500);
  auto& camera = *scene.camera;
  camera.place({0, 100, -100});
  camera.aim({0, 0, 0});
  EXPECT_THAT(camera.angles(), At(45, 0, 0));
  EXPECT_NEAR(scene.project({0, 0, 0}).y, 250, 0.01);
  EXPECT_GT(scene.project({10, 0, 0}).x, 500);
  EXPECT_LT(scene.project({0, 0, 10}).y, 250);
  // A point behind the camera shows by its negative w.
  EXPECT_LT(scene.project({0, 0, -900}).w, 0);

  camera.setAngles({20, 90, 30});
  EXPECT_THAT(camera.angles(), At(20, 90, 30));
  glm::vec3 aim = camera.forward();
  EXPECT_GT(aim.x, 0.9);
  camera.setAngles({20, 90, 0});
  EXPECT_THAT(camera.forward(), At(aim.x, aim.y, aim.z));
  // Aiming at its own position gives no direction, so the camera keeps the one it had.
  camera.aim(camera.position);
  EXPECT_THAT(camera.forward(), At(aim.x, aim.y, aim.z));
}
