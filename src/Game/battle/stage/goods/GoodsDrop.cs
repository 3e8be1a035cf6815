using System.Numerics;
using Engine.Models;
using Qel.Util;

namespace Game.Battle;

/// <summary>Lets a dropped thing hop from where it fell to where it lies. It cannot be taken before.</summary>
public class GoodsDrop : Component, IUpdate
{
    /// <summary>Near the end of the flight the thing is told to make ready.</summary>
    private const float EndPart = 0.8f;

    private BoxCollider? m_Box;
    private Func<int>? callback;
    private Action? mDropEndAction;
    private ClipPlayer? Drop_ani;
    private Vector2 from;
    private Vector2 way;
    private float Drop_StartTime;
    private float Delay_Time;
    private bool Drop_Update;
    private bool bDelay;
    private bool bDropEndAction;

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
            if (m_Box is not null)
                m_Box.Enabled = false;
            if (Drop_ani?.Has(JumpAnimation) == true)
            {
                Drop_ani.Stop();
                Drop_ani.Play(JumpAnimation);
            }

            (from, way) = (new(startpos.X, startpos.Z), new(endpos.X - startpos.X, endpos.Z - startpos.Z));
            Drop_Update = true;
            bDelay = false;
            bDropEndAction = false;
            Drop_StartTime = Updater.AliveTime;
            Transform.Position = startpos with { Y = 0 };
        });
    }

    /// <summary>Finds who plays the hop, and goes on.</summary>
    public void InitDropAni(Action action)
    {
        Delay_Time = 0;
        Drop_ani ??= SceneObject.GetComponentInChildren<ClipPlayer>(alsoInactive: true);
        action();
    }

    public void DropUpdateProcess()
    {
        if (Drop_Update)
            Fly((Updater.AliveTime - Drop_StartTime) / Drop_jumpTime);
        else if (bDelay && Updater.AliveTime - Delay_Time > Singletons.Get<StickSettings>().AbsorbDelay / 1000f)
        {
            bDelay = false;
            if (m_Box is not null)
                m_Box.Enabled = true;
        }
    }

    protected virtual void OnInit()
    {
    }

    protected override void Awake() => m_Box = SceneObject.GetComponent<BoxCollider>();

    void IUpdate.Update() => DropUpdateProcess();

    private void Fly(float percent)
    {
        if (percent > EndPart && !bDropEndAction)
        {
            bDropEndAction = true;
            mDropEndAction?.Invoke();
        }

        var at = from + way * Math.Min(percent, 1);
        Transform.Position = new(at.X, percent > 1 ? 0 : Transform.Position.Y, at.Y);
        if (percent <= 1)
            return;
        (Drop_Update, bDelay, Delay_Time) = (false, true, Updater.AliveTime);
        callback?.Invoke();
    }
}

/// <summary>A longer hop, for equipment.</summary>
public sealed class EquipDrop : GoodsDrop
{
    protected override string JumpAnimation => "EquipJump1";

    protected override void OnInit() => Drop_jumpTime = 1;
}
