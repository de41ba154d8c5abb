#pragma once

namespace Ombrel::Toadsnack {

// The sounds of every lesson. A member's name is its key.
// clang-format off
enum class FrogSoundAddresses {
  toad_snack_blink_low_sfx, toad_snack_blink_high_sfx, toad_snack_mouth_open_sfx, toad_snack_mouth_close_sfx,
  toad_snack_lick_sfx, toad_snack_water_bg_sfx, toad_snack_buzz_sfx, toad_snack_ca_sfx, toad_snack_wa_sfx,
  toad_snack_eye_rattle_sfx, toad_snack_cheer_sfx, toad_snack_up_sfx, toad_snack_down_sfx,
  toad_snack_double_bounce_sfx, toad_snack_lily_pad_open_sfx, toad_snack_lily_pad_close_sfx,
  toad_snack_unselected_double_sfx, toad_snack_celebration_sfx, toad_snack_croak_sfx, toad_snack_board_turn_sfx,
  toad_snack_confirm_sfx, toad_snack_spit_sfx, toad_snack_grab_sfx, toad_snack_music, toad_snack_select_sfx,
  toad_snack_intro_sfx, toad_snack_intro_vo, toad_snack_listen_vo
};
// clang-format on

}  // namespace Ombrel::Toadsnack
