using System.Numerics;
using Engine.Models;
using Qel.Util;

namespace Game.Battle;

/// <summary>Lets a dropped thing hop from where it was dropped to where it will lie. It cannot be picked up before that.</summary>
public class GoodsDrop : Component, IUpdate
{
    /// <summary>The part of the flight after which the thing is told that it will land soon.</summary>
    private const float AlmostLandedPart = 0.8f;

    private BoxCollider? box;
    private Func<int>? onLanded;
    private Action? onAlmostLanded;
    private ClipPlayer? dropClips;
    private Vector2 from;
    private Vector2 offset;
    private float startTime;
    private float landingTime;
    private bool isSettling;
    private bool hasReportedAlmostLanded;

    public bool IsFlying { get; private set; }

    /// <summary>Called when the thing lies where it will stay.</summary>
    public Action? Landed { get; set; }

    protected float Drop_jumpTime { get; set; } = 0.67f;

    /// <summary>The clip of the hop.</summary>
    protected virtual string JumpAnimation => "GoodsJump";

    public void SetDropEnd(Action callback) => onAlmostLanded = callback;

    [ForScripts]
    public void SetCallBack(Func<int> callback) => onLanded = callback;

    public void DropInitLast(Vector3 startPosition, Vector3 endPosition)
    {
        OnInit();
        InitDropAni(() =>
        {
            box?.Enabled = false;
            if (dropClips?.Has(JumpAnimation) == true)
            {
                dropClips.Stop();
                dropClips.Play(JumpAnimation);
            }

            from = new(startPosition.X, startPosition.Z);
            offset = new(endPosition.X - startPosition.X, endPosition.Z - startPosition.Z);
            IsFlying = true;
            isSettling = false;
            hasReportedAlmostLanded = false;
            startTime = Updater.AliveTime;
            Transform.Position = startPosition with { Y = 0 };
        });
    }

    /// <summary>Finds the player of the clip, then calls the action.</summary>
    public void InitDropAni(Action action)
    {
        landingTime = 0;
        dropClips ??= SceneObject.GetComponentInChildren<ClipPlayer>(alsoInactive: true);
        action();
    }

    public void DropUpdateProcess()
    {
        if (IsFlying)
            Fly((Updater.AliveTime - startTime) / Drop_jumpTime);
        else if (isSettling && Updater.AliveTime - landingTime > Singletons.Get<StickSettings>().AbsorbDelay / 1000f)
        {
            isSettling = false;
            box?.Enabled = true;
        }
    }

    protected virtual void OnInit()
    {
    }

    protected override void Awake() => box = SceneObject.GetComponent<BoxCollider>();

    void IUpdate.Update() => DropUpdateProcess();

    private void Fly(float progress)
    {
        if (progress > AlmostLandedPart && !hasReportedAlmostLanded)
        {
            hasReportedAlmostLanded = true;
            onAlmostLanded?.Invoke();
        }

        var ground = from + offset * Math.Min(progress, 1);
        Transform.Position = new(ground.X, progress > 1 ? 0 : Transform.Position.Y, ground.Y);
        if (progress <= 1)
            return;
        IsFlying = false;
        isSettling = true;
        landingTime = Updater.AliveTime;
        Landed?.Invoke();
        onLanded?.Invoke();
    }
}

/// <summary>A longer hop, for equipment.</summary>
public sealed class EquipDrop : GoodsDrop
{
    protected override string JumpAnimation => "EquipJump1";

    protected override void OnInit() => Drop_jumpTime = 1;
}
