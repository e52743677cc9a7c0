namespace Shogi.Game.Events;

/// <summary>The ways from a mission to where it is done.</summary>
public interface IChallengeButton
{
    void ToOnlineBattle();
    void ToDailyTsume();
    void ToPlayTsume();
    void ToKomaRule();
    void ToBasicRule();
    void ToJosekiLearn();
    void ToCPU();
    void ToFurikoma();
    void ToStackShogi();
}
