using System.Numerics;

namespace Screens.Shared;

/// <summary>Shows the best piece of a window large in its middle, with its name, before it takes its place beside the others.</summary>
public sealed class Showpiece
{
    private const float GrowSeconds = 0.35f, ShowSeconds = 0.9f, LegendSeconds = 1.8f, LaySeconds = 0.25f;
    private const float FaintShare = 0.2f;
    private const int LegendEffect = 10008084;

    private readonly SceneObject window;
    private readonly RewardZhanShiOne large;
    private readonly EffectLoader confetti = new();

    public Showpiece(RewardZhanShiOne template, SceneObject window)
    {
        this.window = window;
        large = template.SceneObject.Copy(window).GetComponent<RewardZhanShiOne>()!;
        Hide();
    }

    /// <summary>How large the piece is shown, and where from the middle of the window.</summary>
    public float Scale { get; init; } = 2.6f;

    public Vector3 Position { get; init; }

    /// <summary>What lies beneath the large piece. Its words are faint until the piece has left them.</summary>
    public SceneObject[] Beneath { get; init; } = [];

    public void Hide()
    {
        large.DestroyEffect();
        confetti.StopLoad();
        large.SceneObject.SetActive(false);
        ShowBeneath(1);
    }

    /// <summary>Shows a piece. A legendary one stays longer, among confetti.</summary>
    /// <param name="cell">Where the piece takes its place. Until then it has no size.</param>
    /// <param name="reveal">Lets a cell shine: the large one, and then its own.</param>
    public void Show(Sequence showing, RewardZhanShiOne cell, LocalSave.RewardData reward, Action<RewardZhanShiOne> reveal)
    {
        Show(showing, (RectTransform)cell.Transform, reward, reveal);
        showing.Call(() =>
        {
            cell.Transform.LocalScale = Vector3.One;
            reveal(cell);
        });
    }

    /// <summary>Shows a piece, which then flies to the place where it is listed.</summary>
    /// <param name="reveal">Lets the large cell shine.</param>
    public void Show(Sequence showing, RectTransform place, LocalSave.RewardData reward, Action<RewardZhanShiOne> reveal)
    {
        var isLegendary = reward.Quality() >= Loot.LegendaryQuality;
        showing.Call(() =>
            {
                large.SceneObject.SetActive(true);
                large.InitData(reward);
                large.SetRewardNumText("");
                large.SetName(FullNameOf(reward));
                SoundManager.Instance?.PlayUI(Sounds.Record);
                reveal(large);
                if (isLegendary)
                    confetti.PlayUIEffect(LegendEffect, large.Transform);
            })
            .Change(GrowSeconds, progress => Put(Scale * progress, Position), Ease.OutBack)
            .AlsoChange(GrowSeconds, progress => ShowBeneath(float.Lerp(1, FaintShare, progress)))
            .Wait(isLegendary ? LegendSeconds : ShowSeconds)
            .Change(LaySeconds, progress =>
            {
                var goal = window.Transform.InverseTransformPoint(place.Position);
                Put(float.Lerp(Scale, place.Rect.Size.X / ((RectTransform)large.Transform).Rect.Size.X, progress), Vector3.Lerp(Position, goal, progress));
            })
            .Call(Hide);
    }

    /// <summary>The name of a reward, and above it how rare a piece of equipment is.</summary>
    public static string FullNameOf(LocalSave.RewardData reward)
    {
        var equipment = new LocalSave.EquipOne { EquipID = reward.id };
        var isPiece = reward.type == 0 && !equipment.Overlying;
        return isPiece ? $"{equipment.QualityString}\n{reward.NameOf()}" : reward.NameOf();
    }

    private void ShowBeneath(float share)
    {
        foreach (var part in Beneath)
            part.GetOrAddComponent<CanvasGroup>().Alpha = share;
    }

    private void Put(float scale, Vector3 position)
    {
        large.Transform.LocalScale = new(scale);
        large.Transform.LocalPosition = position;
    }
}
