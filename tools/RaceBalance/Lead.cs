namespace Quennarvolt.RaceBalance;

/// <summary>Who led in a race, and whether hits had to do with it.</summary>
/// <param name="Share">Share of the way for which the person led. The start and the finish are left out.</param>
/// <param name="Passes">How often one passed the other after the start.</param>
/// <param name="HitsFromBehind">How often the person hit a rival that led.</param>
/// <param name="HitsThatBringIt">How many of these hits brought the lead.</param>
/// <param name="IsOursNearFinish">Whether the person led when the finish came into view.</param>
internal readonly record struct Lead(float Share, int Passes, int HitsFromBehind, int HitsThatBringIt, bool IsOursNearFinish);
