using System.Numerics;
using Engine.Drawing;
using Engine.Ui;

namespace Game.Battle;

/// <summary>Small arrows at the edge of the screen that point to monsters beyond it, and to the lights that a dark room hides.</summary>
public sealed partial class EntityManager
{
    private const string ArrowPath = "Game/UI/ArrowTip";
    private const float MaxDistance = 40;
    private const float LightHeight = 1.3f;
    private const float ReachedLightDistance = 3;
    private const float EdgeMargin = 4;

    /// <summary>
    /// How far above what it points to an arrow hovers on the screen, in its units, and how far it swings. Between them is room for a name.
    /// </summary>
    private const float HoverHeight = 130, HoverSwing = 10;

    /// <summary>The same above a light, which has no name.</summary>
    private const float LightHoverHeight = 16;

    private const float SwingsPerSecond = 1.5f;

    /// <summary>The green of arrows that lead to something good.</summary>
    public static readonly Color LeadingColor = new(0.55f, 1, 0.4f, 1);

    /// <summary>How far an arrow reaches from its tip, whichever way it points.</summary>
    private static readonly Vector2 tipReach = new(24, 48);

    private readonly BattleTexts texts = Singletons.Get<BattleTexts>();
    private readonly UiScreen screen = Singletons.Get<UiScreen>();
    private readonly WorldCamera view = Singletons.Get<WorldCamera>();
    private bool areArrowsShown;

    public void Init() => areArrowsShown = true;

    void IUpdate.Update()
    {
        if (!areArrowsShown || !Self.Exists())
            return;
        for (var i = m_EntityList.Count - 1; i >= 0; i--)
        {
            var entity = m_EntityList[i];
            if (!entity.Exists() || entity.Type == EntityType.PartBody || entity.IsTombstone || entity.IsOnLineEntity)
                continue;
            entity.arrow ??= MakeArrow(GameNode.m_UIMain.SceneObject);
            if (entity.IsUnderGround)
                entity.arrow.SetActive(false);
            else
                SyncPos(entity.arrow.Transform, entity.SceneObject);
        }

        if (GameLogic.Release.MapCreatorCtrl.IsLightRoom())
            PointToLights();
    }

    /// <summary>Points to a monster that is off the screen.</summary>
    public void SyncPos(Transform tip, SceneObject? target)
    {
        if (!target.Exists() || !Self.Exists())
            return;
        var isBeyond = ClampToScreen(Project(target.Transform.Position), out var point);
        PlaceTip(tip, isBeyond && target.ActiveInHierarchy, point);
    }

    /// <summary>Points to a light, on the screen or beyond it, until the hero stands beside it.</summary>
    public void SyncLightPos(Transform tip, SceneObject? target)
    {
        if (!target.Exists() || !Self.Exists())
            return;
        var position = target.Transform.Position;
        var isShown = target.ActiveInHierarchy && Vector3.Distance(position, Self.position) >= ReachedLightDistance;
        tip.SceneObject.SetActive(isShown);
        if (!isShown)
            return;
        PointTo(tip, position with { Z = position.Z + LightHeight }, LightHoverHeight);
        if (tip is RectTransform rect && texts.IsTaken(new(rect.AnchoredPosition - tipReach, rect.AnchoredPosition + tipReach)))
            PointUpTo(rect, position);
    }

    /// <summary>Points down from above to something on the screen, and from the edge to something beyond it.</summary>
    /// <param name="hoverHeight">How far above it the arrow hovers on the screen, in its units.</param>
    public void PointTo(Transform tip, Vector3 target, float hoverHeight = HoverHeight)
    {
        var isBeyond = ClampToScreen(Project(target), out var point);
        PlaceTip(tip, isShown: true, point);
        if (isBeyond || tip is not RectTransform rect)
            return;
        var swing = MathF.Sin(GameTime.Now * SwingsPerSecond * MathF.Tau) * HoverSwing;
        rect.AnchoredPosition = point + Vector2.UnitY * (hoverHeight + swing);
        tip.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI);
    }

    /// <summary>Points from below to something on the screen, where there is no room above it.</summary>
    private void PointUpTo(RectTransform tip, Vector3 target)
    {
        tip.AnchoredPosition = Project(target) - Vector2.UnitY * LightHoverHeight;
        tip.LocalRotation = Quaternion.Identity;
    }

    public bool IsBeyondScreen(Vector3 point) => ClampToScreen(Project(point), out _);

    private static void PlaceTip(Transform tip, bool isShown, Vector2 point)
    {
        tip.SceneObject.SetActive(isShown);
        if (!isShown || tip is not RectTransform rect)
            return;
        rect.AnchoredPosition = point;
        tip.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(point.Y, point.X) - MathF.PI / 2);
    }

    public static SceneObject MakeArrow(SceneObject parent) => Singletons.Get<Templates>().Make(ArrowPath, parent);

    private void PointToLights()
    {
        var goods = GameLogic.Release.GoodsCreate.GetGoods();
        for (var i = goods.Count - 1; i >= 0; i--)
        {
            var good = goods[i];
            if (!good.Exists() || MapCreator.GetGoodType(good.ClassID) != MapCreator.MapGoodType.LightGoods)
                continue;
            if (!good.HasSomethingToGive)
            {
                good.arrow?.SetActive(false);
                continue;
            }

            if (!good.arrow.Exists())
            {
                // In the battle's window it lies above the darkness.
                good.arrow = MakeArrow(GameLogic.Release.MapCreatorCtrl.GetBattleTrans() ?? GameNode.m_UIMain.SceneObject);
                good.arrow.GetOrAddComponent<ArrowTipCtrl>().ChangeColor(LeadingColor);
            }

            SyncLightPos(good.arrow.Transform, good.GetGoodTrans()?.SceneObject);
        }
    }

    /// <summary>
    /// Where a point of the room shows, measured from the middle of the screen. A very distant point is moved nearer first.
    /// </summary>
    private Vector2 Project(Vector3 point)
    {
        var offset = point - Self!.position;
        if (offset.Length() > MaxDistance)
            point = Self.position + Vector3.Normalize(offset) * MaxDistance;
        return screen.ToUnits(view.ToWindow(point));
    }

    /// <summary>
    /// Brings a point beyond the screen to its edge, on the line to the middle;
    /// true if it was beyond. At the top and the bottom it keeps a margin.
    /// </summary>
    private bool ClampToScreen(Vector2 point, out Vector2 clamped)
    {
        var halfSize = screen.Size / 2;
        var away = Vector2.Abs(point);
        var sideFactor = halfSize.X / away.X;
        var topFactor = halfSize.Y / away.Y;
        var edgeFactor = (halfSize.Y - EdgeMargin / 2) / away.Y;
        clamped = (away.X > halfSize.X, away.Y > halfSize.Y) switch
        {
            (true, true) => point * new Vector2(Math.Min(sideFactor, topFactor), Math.Min(sideFactor, edgeFactor)),
            (true, false) => point * sideFactor,
            (false, true) => point * edgeFactor,
            _ => point,
        };
        // A wide window shows the room beside the screen, too.
        var window = halfSize / screen.Area.Size;
        return away.X > window.X || away.Y > window.Y;
    }
}
