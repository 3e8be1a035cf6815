using Qel.Util;

namespace Screens.Battle;

/// <summary>Shows how much of a health bar was just lost: that part stays for a moment, and then shrinks.</summary>
public sealed class BattleUIBossHPCtrl
{
    private const float Speed = 70, WaitSeconds = 0.2f;

    private readonly Action<float> onUpdate;
    private RectTransform? bar, secondBar;
    private float startTime, targetWidth;
    private bool isShrinking;

    public BattleUIBossHPCtrl() => onUpdate = OnUpdate;

    public void Init(RectTransform? bar, RectTransform? secondBar)
    {
        this.bar = bar;
        this.secondBar = secondBar;
        Register();
    }

    public void DeInit()
    {
        isShrinking = false;
        Updater.RemoveUpdate(nameof(BattleUIBossHPCtrl), onUpdate);
    }

    /// <summary>Lets the bar shrink to a new width, after a moment. Further blows do not make it wait longer.</summary>
    public void Reduce(float width)
    {
        if (bar is not null && bar.Size.X < width)
            SetWidth(width); // this one has healed, or is another
        if (!isShrinking)
        {
            isShrinking = true;
            startTime = Updater.AliveTime;
        }

        Register();
        targetWidth = width;
    }

    private void Register()
    {
        Updater.RemoveUpdate(nameof(BattleUIBossHPCtrl), onUpdate);
        Updater.AddUpdate(nameof(BattleUIBossHPCtrl), onUpdate);
    }

    private void OnUpdate(float delta)
    {
        if (!isShrinking || Updater.AliveTime - startTime < WaitSeconds || bar is null || secondBar is null)
            return;
        var width = bar.Size.X - delta * Speed;
        if (width < targetWidth)
        {
            width = targetWidth;
            isShrinking = false;
        }

        SetWidth(width);
    }

    private void SetWidth(float width)
    {
        bar!.Size = bar.Size with { X = width };
        secondBar!.Size = bar.Size;
    }
}
