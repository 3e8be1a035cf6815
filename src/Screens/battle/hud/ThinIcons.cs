using System.Numerics;
using Game.Battle;
using Qel.Util;

namespace Screens.Battle;

/// <summary>
/// A row or column of icons in a battle, or a bare plate behind words. It grows faint while a fighter stands beneath it, so that the player
/// sees him.
/// </summary>
public sealed class ThinIcons : Component, IUpdate
{
    private const float FaintAlpha = 0.25f, FadeSpeed = 5;

    /// <summary>How often it looks, in frames.</summary>
    private const int FramesBetweenLooks = 6;

    /// <summary>How far the body of a fighter reaches to each side of his feet, in units of the screen.</summary>
    private const float HalfBodyWidth = 40;

    /// <summary>How far his health bar reaches above his head.</summary>
    private const float BarHeight = 16;

    private CanvasGroup group = null!;
    private bool isOverFighter;

    void IUpdate.Update()
    {
        if (GameTime.FrameCount % FramesBetweenLooks == 0)
            isOverFighter = GameLogic.InGame && LiesOverFighter();
        var change = (isOverFighter ? -1 : 1) * FadeSpeed * GameTime.Delta;
        group.Alpha = Math.Clamp(group.Alpha + change, FaintAlpha, 1);
    }

    protected override void Awake() => group = SceneObject.GetOrAddComponent<CanvasGroup>();

    private bool LiesOverFighter()
    {
        if (!TryFindArea(out var area))
            return false;
        if (IsBeneath(GameLogic.Self, area))
            return true;
        foreach (var fighter in GameLogic.Release.Entity.GetEntities())
            if (IsBeneath(fighter, area))
                return true;
        return false;
    }

    /// <summary>Finds the part of the screen that its icons take, or the plate; false when there are no icons now.</summary>
    private bool TryFindArea(out Rect area)
    {
        area = ((RectTransform)Transform).ScreenRect;
        if (Transform.ChildCount == 0)
            return SceneObject.GetComponent<Graphic>() is not null;
        area = new(new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i) is RectTransform { SceneObject.ActiveSelf: true } icon)
                area = new(Vector2.Min(area.Min, icon.ScreenRect.Min), Vector2.Max(area.Max, icon.ScreenRect.Max));
        return !area.IsEmpty;
    }

    private static bool IsBeneath(EntityBase? fighter, in Rect area)
    {
        if (!fighter.IsAlive())
            return false;
        var feet = Utils.WorldToUIPoint(fighter.position);
        var head = Utils.WorldToUIPoint(fighter.m_Body?.HPMask?.Position ?? fighter.position);
        return area.Overlaps(new(feet.X - HalfBodyWidth, feet.Y, 2 * HalfBodyWidth, head.Y + BarHeight - feet.Y));
    }
}
