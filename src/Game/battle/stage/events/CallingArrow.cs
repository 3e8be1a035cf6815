using System.Numerics;

namespace Game.Battle;

/// <summary>
/// A green arrow to something that has to be touched before the doors open, or before the stage ends. It comes when the hero seems not to
/// know that: he stands still, or the thing is beyond the screen.
/// </summary>
public sealed class CallingArrow : Component, IUpdate
{
    private const float Patience = 2;

    /// <summary>It is larger than those that point to monsters.</summary>
    private const float Scale = 1.5f;

    /// <summary>How near the hero is when he has found it.</summary>
    private const float Reach = 1.5f;

    private SceneObject? arrow;
    private Vector3 lastHeroPosition;
    private float waitedSeconds;

    private static EntityManager Fighters => GameLogic.Release.Entity;

    protected override void OnEnable() => waitedSeconds = 0;

    protected override void OnDisable() => arrow?.SetActive(false);

    /// <summary>The arrow belongs to the screen and would stay after the battle.</summary>
    protected override void OnDestroy() => arrow?.Destroy();

    void IUpdate.Update()
    {
        if (GameLogic.Self is not { } hero || !hero.Exists())
            return;
        var isOnHisWay = hero.position != lastHeroPosition && !Fighters.IsBeyondScreen(Transform.Position);
        lastHeroPosition = hero.position;
        var isAwaited = !isOnHisWay && !hero.GetIsDead() && Vector3.Distance(hero.position, Transform.Position) > Reach && IsRoomWaiting();
        waitedSeconds = isAwaited ? waitedSeconds + GameTime.Delta : 0;
        if (waitedSeconds >= Patience)
            Show();
        else
            arrow?.SetActive(false);
    }

    private static bool IsRoomWaiting() =>
        GameLogic.Release.Mode.RoomGenerate?.IsDoorOpen() == false && Fighters.GetActiveEntityCount() == 0;

    private void Show()
    {
        if (!arrow.Exists())
        {
            arrow = EntityManager.MakeArrow(GameNode.m_UIMain.SceneObject);
            arrow.GetOrAddComponent<ArrowTipCtrl>().ChangeColor(EntityManager.LeadingColor);
            arrow.Transform.LocalScale = new(Scale);
        }

        arrow.SetActive(true);
        Fighters.PointTo(arrow.Transform, Transform.Position);
    }
}
