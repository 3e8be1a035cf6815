using System.Numerics;
using Engine.Models;
using Qel.Util;

namespace Game.Battle;

/// <summary>Lets a dropped thing hop from where it fell to where it lies. It cannot be taken before.</summary>
public class GoodsDrop : Component, IUpdate
{
    /// <summary>Near the end of the flight the thing is told to make ready.</summary>
    private const float EndPart = 0.8f;

    private BoxCollider? box;
    private Func<int>? callback;
    private Action? mDropEndAction;
    private ClipPlayer? dropAni;
    private Vector2 from;
    private Vector2 offset;
    private float dropStartTime;
    private float delayTime;
    private bool dropUpdate;
    private bool isDelay;
    private bool dropEndAction;

    protected float Drop_jumpTime { get; set; } = 0.67f;

    /// <summary>The clip that lifts it on its way.</summary>
    protected virtual string JumpAnimation => "GoodsJump";

    public void SetDropEnd(Action callback) => mDropEndAction = callback;

    [ForScripts]
    public void SetCallBack(Func<int> callback) => this.callback = callback;

    public void DropInitLast(Vector3 startpos, Vector3 endpos)
    {
        OnInit();
        InitDropAni(() =>
        {
            if (box is not null)
                box.Enabled = false;
            if (dropAni?.Has(JumpAnimation) == true)
            {
                dropAni.Stop();
                dropAni.Play(JumpAnimation);
            }

            from = new(startpos.X, startpos.Z);
            offset = new(endpos.X - startpos.X, endpos.Z - startpos.Z);
            dropUpdate = true;
            isDelay = false;
            dropEndAction = false;
            dropStartTime = Updater.AliveTime;
            Transform.Position = startpos with { Y = 0 };
        });
    }

    /// <summary>Finds who plays the hop, and goes on.</summary>
    public void InitDropAni(Action action)
    {
        delayTime = 0;
        dropAni ??= SceneObject.GetComponentInChildren<ClipPlayer>(alsoInactive: true);
        action();
    }

    public void DropUpdateProcess()
    {
        if (dropUpdate)
            Fly((Updater.AliveTime - dropStartTime) / Drop_jumpTime);
        else if (isDelay && Updater.AliveTime - delayTime > Singletons.Get<StickSettings>().AbsorbDelay / 1000f)
        {
            isDelay = false;
            if (box is not null)
                box.Enabled = true;
        }
    }

    protected virtual void OnInit()
    {
    }

    protected override void Awake() => box = SceneObject.GetComponent<BoxCollider>();

    void IUpdate.Update() => DropUpdateProcess();

    private void Fly(float percent)
    {
        if (percent > EndPart && !dropEndAction)
        {
            dropEndAction = true;
            mDropEndAction?.Invoke();
        }

        var at = from + offset * Math.Min(percent, 1);
        Transform.Position = new(at.X, percent > 1 ? 0 : Transform.Position.Y, at.Y);
        if (percent <= 1)
            return;
        dropUpdate = false;
        isDelay = true;
        delayTime = Updater.AliveTime;
        callback?.Invoke();
    }
}

/// <summary>A longer hop, for equipment.</summary>
public sealed class EquipDrop : GoodsDrop
{
    protected override string JumpAnimation => "EquipJump1";

    protected override void OnInit() => Drop_jumpTime = 1;
}
