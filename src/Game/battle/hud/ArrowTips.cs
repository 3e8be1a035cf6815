using System.Numerics;
using Engine.Ui;
using Game.Core;
using Qel.Util;

namespace Game.Battle;

/// <summary>An arrow at the edge of the screen that points to a fighter outside of it.</summary>
public sealed class ArrowTipCtrl : Component
{
    private Image? arrowImage;

    public void ChangeColor(Color color)
    {
        arrowImage ??= SceneObject.Find("Arrow")?.GetComponent<Image>();
        arrowImage?.Color = color;
    }
}

/// <summary>A countdown over something in the room: a ring that fills, and the seconds that are left.</summary>
public sealed class LightArrowCtrl : Component, IUpdate
{
    private const string TemplatePath = "Game/UI/LightArrowTip";

    private SceneObject? arrow;
    private Image? progressRing;
    private Label? timeText;
    private float maxDuration;
    private float secondsPassed;
    private int shownSecond = -1;
    private bool isRequested;

    /// <summary>How far below its object it hangs, so that it does not cover what stands there.</summary>
    public float Drop { get; set; }

    public void Show(bool show, float duration)
    {
        arrow.SetActiveSelf(show);
        secondsPassed = 0;
        shownSecond = -1;
        if (show)
            maxDuration = duration;
        progressRing?.FillAmount = 0;
    }

    public void Update()
    {
        if (!arrow.Exists())
            return;
        arrow.Transform.LocalPosition = Utils.WorldToUIPoint(Transform.Position) - Vector3.UnitY * Drop;
        if (!arrow.ActiveSelf || maxDuration <= 0 || progressRing is null)
            return;
        secondsPassed = Math.Min(maxDuration, secondsPassed + GameTime.Delta);
        progressRing.FillAmount = secondsPassed / maxDuration;
        var secondsLeft = Math.Max(0, (int)(maxDuration - secondsPassed));
        if (secondsLeft == shownSecond || timeText is null)
            return;
        shownSecond = secondsLeft;
        timeText.Text = FormatTimeLeft(secondsLeft);
    }

    /// <summary>The time as "05" or "1:16". The second that has begun is counted.</summary>
    public static string FormatTimeLeft(float seconds)
    {
        var wholeSeconds = (int)Math.Max(0, seconds) % 3600 + 1;
        return wholeSeconds <= 60 ? $"{wholeSeconds:D2}" : $"{wholeSeconds / 60}:{wholeSeconds % 60:D2}";
    }

    protected override void OnEnable()
    {
        if (isRequested)
        {
            Show(false, duration: 1);
            return;
        }

        isRequested = true;
        Singletons.Get<Templates>().Load(TemplatePath, ShowArrow);
    }

    protected override void OnDisable() => arrow.SetActiveSelf(false);

    protected override void OnDestroy() => arrow?.Destroy();

    private void ShowArrow(SceneObject newArrow)
    {
        if (!this.Exists())
        {
            newArrow.Destroy();
            return;
        }

        arrow = newArrow;
        newArrow.AddComponent<Hanging>();
        BattleText.KeepClear(newArrow, TextRank.Name);
        GameLogic.OnFontChange(newArrow);
        newArrow.Transform.SetParent(GameNode.m_UIMain, keepWorldPlace: false);
        newArrow.Transform.LocalPosition = Vector3.Zero;
        newArrow.Transform.LocalScale = Vector3.One;
        progressRing = newArrow.Find("Child/Arrow")?.GetComponent<Image>();
        timeText = newArrow.Find("Child/Text")?.GetComponent<Label>();
        Show(false, duration: 1);
    }
}
