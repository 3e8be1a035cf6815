using System.Numerics;
using Qel.Util;

namespace Screens.Battle;

/// <summary>What a bar has just lost: it stays for a moment and then shrinks after the rest.</summary>
public sealed class BattleUIBossHPCtrl
{
    private const float speed = 70, Wait = 0.2f;

    private readonly Action<float> onUpdate;
    private RectTransform? t1, t2;
    private float starttime, endX;
    private bool isStart;

    public BattleUIBossHPCtrl() => onUpdate = OnUpdate;

    public void Init(RectTransform? t1, RectTransform? t2)
    {
        this.t1 = t1;
        this.t2 = t2;
        Register();
    }

    public void DeInit()
    {
        isStart = false;
        Updater.RemoveUpdate(nameof(BattleUIBossHPCtrl), onUpdate);
    }

    /// <summary>Moves to a new width. Blows that follow each other wait only once.</summary>
    public void Reduce(float endx)
    {
        if (!isStart)
        {
            isStart = true;
            starttime = Updater.AliveTime;
        }
        Register();
        endX = endx;
    }

    private void Register()
    {
        Updater.RemoveUpdate(nameof(BattleUIBossHPCtrl), onUpdate);
        Updater.AddUpdate(nameof(BattleUIBossHPCtrl), onUpdate);
    }

    private void OnUpdate(float delta)
    {
        if (!isStart || Updater.AliveTime - starttime < Wait || t1 is null || t2 is null)
            return;
        var width = t1.Size.X - delta * speed;
        if (width < endX)
        {
            width = endX;
            isStart = false;
        }
        t2.Size = t1.Size = new Vector2(width, t1.Size.Y);
    }
}
