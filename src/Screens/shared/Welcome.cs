namespace Screens.Shared;

/// <summary>Celebrates what the player has just won for good, such as an outfit.</summary>
internal sealed class Welcome
{
    private const int ConfettiEffect = 10008084;

    private readonly EffectLoader confetti = new();

    /// <param name="stage">Where the player sees what he has won.</param>
    public void Show(Transform stage, string words)
    {
        confetti.PlayUIEffect(ConfettiEffect, stage);
        SoundManager.Instance?.PlayUI(Sounds.LevelUp);
        TipsUIManager.Instance.Show(words);
    }

    public void End() => confetti.StopLoad();
}
