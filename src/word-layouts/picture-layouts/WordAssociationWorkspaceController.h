#pragma once
#include "word-layouts/picture-layouts/PictureWorkspace.h"

namespace Ombrel::WordLayouts::Widgets::WordAssociation {

// A picture scene in which the child finds the card that belongs, with help after each miss: another try, then what
// the chosen cards say, then the answer.
class WordAssociationWorkspaceController final
    : public Templates::WithWidgetData<PictureWorkspace, WordAssociationWorkspaceData> {
 private:
  PictureRules Rules() const override { return {}; }
  WordAssociationWorkspaceData& Entry() override { return _data; }

  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;

  Host::Task<> MarkWrong(Host::Duration pause);
  Host::Task<> NameChosenCards();
  Host::Task<Card> BringCorrectCards();  // gives the one to talk about, if any is right
  Host::Task<> NameCard(Card card, std::string warning);
  Host::Task<> Say(std::string key) { return _voice->Say(std::move(key), Templates::SoundEffect); }
};

}  // namespace Ombrel::WordLayouts::Widgets::WordAssociation
