using System.Numerics;
using Engine.Drawing;

namespace Game.Battle;

/// <summary>
/// Moves the view of the battle. It stays on the hero, or shows something else for a moment. With the free perspective
/// it stops at the room's edges.
/// </summary>
public sealed partial class CameraControlM : PauseObject, IFixedUpdate
{
    /// <summary>Half the height that the view has on the usual screen, before the start of a battle and after it.</summary>
    public const int CameraStartSize = 6, CameraEndSize = 11;

    private const string FreePerspectiveKey = "CameraFreePerspective";
    private const float ZoomSeconds = 0.35f;

    /// <summary>How much of its length a unit of depth has on the screen, because the view looks down at an angle.</summary>
    private const float DepthScale = 0.819152f;

    /// <summary>How much further the view may go up than down.</summary>
    private const float ExtraTopRange = 2;

    private readonly WorldCamera view = Singletons.Get<WorldCamera>();
    private Sequence? moveTweener, sizeTweener;
    private CameraStartCtrl? startCtrl;
    private bool followsHero = true;

    public static CameraControlM Instance => GameNode.m_CameraParent.GetOrAddComponent<CameraControlM>();

    /// <summary>Whether the view follows the hero. It stands still while a window shows the battle.</summary>
    public static bool CameraFollow { get => Instance.followsHero; set => Instance.followsHero = value; }

    /// <summary>Room at the edges that the view does not show.</summary>
    public Vector2 lensPosScopOffset { get; set; }

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    private static bool CameraFreePerspective => Singletons.Get<SettingsStore>().GetInt(FreePerspectiveKey, 0) == 1;

    /// <summary>The width and the depth of the ground that the view shows.</summary>
    private Vector2 CameraViewSize => 2 * new Vector2(view.HalfWidth, view.HalfHeight / DepthScale);

    /// <summary>Half the width that the view has, by half the height that it has on the usual screen.</summary>
    public static float HalfWidthOf(float size) => size * GameLogic.DesignWidth / GameLogic.DesignHeight;

    /// <summary>Brings the view back into the room after a change of its size.</summary>
    public void RsetCamera()
    {
        if (!CameraFreePerspective)
            return;
        var target = CameraLimitPos(Transform.Position);
        MoveTo(() => target, ZoomSeconds);
    }

    public void ResetCameraSize()
    {
        view.HalfWidth = HalfWidthOf(CameraStartSize);
        RsetCamera();
    }

    /// <param name="size">0 for what fits the room.</param>
    public void SetCameraEndSize(float size)
    {
        var from = view.HalfWidth;
        var to = HalfWidthOf(size == 0 ? GetCameraEndSize() : size);
        view.RestHalfWidth = to;
        sizeTweener?.Kill();
        sizeTweener = Tweens.New().Change(ZoomSeconds, progress => view.HalfWidth = float.Lerp(from, to, progress)).OnComplete(RsetCamera);
        RsetCamera();
    }

    /// <summary>The size that fits the width of the room.</summary>
    public float GetCameraEndSize() => Map.width switch
    {
        13 or 23 => 12.5f,
        15 or 21 or 29 => 13,
        35 => 14,
        _ => CameraEndSize,
    };

    /// <summary>Lets the view draw back at the start of a battle.</summary>
    public void PlayStartAnimate(Action? callback)
    {
        ResetCameraSize();
        RemoveStartAnimate();
        startCtrl = new() { OnEnd = callback + RsetCamera };
        startCtrl.SetCamera(view, CameraStartSize, GetCameraEndSize());
        startCtrl.Begin();
    }

    public void RemoveStartAnimate()
    {
        startCtrl?.DeInit();
        startCtrl = null;
    }

    public void DeInit()
    {
        RemoveStartAnimate();
        moveTweener?.Kill();
        sizeTweener?.Kill();
    }

    /// <summary>The nearest position from which the view shows nothing beyond the room. A fixed perspective has no such limit.</summary>
    public Vector3 CameraLimitPos(Vector3 currentPosition)
    {
        if (!CameraFreePerspective)
            return currentPosition;
        var limit = MoveLimit();
        return new(Math.Clamp(currentPosition.X, -limit.X, limit.X), currentPosition.Y, Math.Clamp(currentPosition.Z, -limit.Y, limit.Y));
    }

    /// <summary>The new position, or in each direction the old one where the room does not allow the new one.</summary>
    public Vector3 CameraLimitPos(Vector3 currentPosition, Vector3 newPosition)
    {
        var limit = MoveLimit();
        return new(
            MathF.Abs(newPosition.X) <= limit.X ? newPosition.X : currentPosition.X,
            newPosition.Y,
            newPosition.Z >= -limit.Y && newPosition.Z <= limit.Y + ExtraTopRange ? newPosition.Z : currentPosition.Z);
    }

    /// <summary>Moves to the hero, who stands in a new room.</summary>
    public void ResetCameraPosition()
    {
        if (GameLogic.Self is null)
            CameraPositionZero();
        else
            SetCameraPosition(CameraLimitPos(new(0, 0, GetTargetPosition().Z)));
    }

    public void CameraPositionZero() => SetCameraPosition(Vector3.Zero);

    public void SetCameraPosition(Vector3 position)
    {
        Transform.Position = position;
        view.Centre = position;
        SetSoundPostion();
    }

    /// <summary>Lets sounds be heard from where the hero is, even when the view has stopped at the edge of the room.</summary>
    public void SetSoundPostion() => GameNode.SoundUINode.Position = GetTargetPosition();

    protected override void Awake()
    {
        GameNode.SoundUINode.SceneObject.GetOrAddComponent<AudioListener>();
        ResetCameraSize();
    }

    protected override void OnDestroy() => DeInit();

    /// <summary>How far the view may move from the middle of the room.</summary>
    private Vector2 MoveLimit()
    {
        var room = new Vector2(Map.width, Map.height * GameLogic.RoomScaleZ);
        return Vector2.Max(Vector2.Zero, (room - CameraViewSize) / 2 - lensPosScopOffset);
    }

    private Sequence MoveTo(Func<Vector3> target, float seconds)
    {
        var from = Transform.Position;
        moveTweener?.Kill();
        moveTweener = Tweens.New().InRealTime().Change(seconds, progress => SetCameraPosition(Vector3.Lerp(from, target(), progress)));
        return moveTweener;
    }
}
