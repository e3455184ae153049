/*
 * Checks the switches and the haptic pulses that depend on them, using real services over test
 * preferences. Pulses are collected from `OnPulse`, and `loop` moves the time on by hand.
 */
#include "Game/Services/Saves/SavesFixture.h"
#include "Game/Services/Settings/VibrationService.h"

namespace Game {
namespace {

using SettingsServiceTest = SavesFixture;

TEST_F(SettingsServiceTest, WhatWasNeverSavedIsOn)
{
    prefs.SetString("SettingsStateSave", R"({"Music": false})");
    auto& settings = Start<SettingsService>(prefs);
    bool heardOff = false;
    settings.OnSettingChanged().Subscribe(owner, [&](SettingsType type) { heardOff = !settings.IsOn(type); });

    settings.Switch(SettingsType::Haptic);

    EXPECT_TRUE(heardOff);
    EXPECT_EQ(prefs.GetString("SettingsStateSave"), R"({"Music":false,"Sounds":true,"Haptic":false})");
}

TEST_F(SettingsServiceTest, PulsesKeepTheirDistanceAndObeyTheSwitch)
{
    auto& settings = Start<SettingsService>(prefs);
    auto& vibration = Start<VibrationService>(settings);
    std::vector<HapticKind> played;
    vibration.OnPulse().Subscribe(owner, [&](HapticKind kind) { played.push_back(kind); });

    vibration.PlayVibration(HapticKind::Selection);
    loop.RunFrame(0.05);
    // 0.05 seconds after the first pulse, less than the 0.07 required, so it is dropped.
    vibration.PlayVibration(HapticKind::Failure);
    loop.RunFrame(0.03);
    settings.Switch(SettingsType::Haptic);
    vibration.PlayVibration(HapticKind::Warning);
    settings.Switch(SettingsType::Haptic);
    // At 0.08 seconds it passes. The pulse dropped by the throttle didn't restart the wait, and
    // the one dropped by the switch didn't use up the turn, as the switch is asked first.
    vibration.PlayVibration(HapticKind::Success);

    EXPECT_THAT(played, testing::ElementsAre(HapticKind::Selection, HapticKind::Success));
}

} // namespace
} // namespace Game
