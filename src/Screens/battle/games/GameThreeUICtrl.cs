using System.Numerics;

namespace Screens.Battle;

/// <summary>Three cups change places, and the player says which of them hides the die.</summary>
public sealed partial class GameThreeUICtrl : Component
{
    private const float Pause = 0.6f;

    [View] private List<RectTransform> list = null!, shadowlist = null!;
    [View] private List<ButtonCtrl> buttonlist = null!;
    [View] private RectTransform sieve = null!;
    [View] private Label textcontentcount = null!;

    private GameThreeActionCtrl ctrl = null!;
    private Vector3[] listpos = [];
    private Sequence? action1;
    private Action? callback;
    private int count;

    /// <summary>How many guesses are left.</summary>
    public void SetCount(int value)
    {
        count = value;
        UpdateCountUI();
    }

    /// <summary>Called when no guess is left.</summary>
    public void SetEndCallback(Action? callback) => this.callback = callback;

    public void DoAllActions()
    {
        SetButtons(false);
        action1?.Kill();
        action1 = Tweens.New().RealTime().With(this).Wait(Pause).Call(DoAction);
    }

    /// <summary>Stops wherever it is.</summary>
    public void RemoveAction()
    {
        action1?.Kill();
        ctrl.Stop();
    }

    protected override void Awake()
    {
        ctrl = new(this);
        listpos = [.. list.Select(static cup => cup.LocalPosition)];
        foreach (var (cup, button) in list.Zip(buttonlist))
            button.onClick = () => OnClick(cup);
        SetButtons(false);
    }

    /// <summary>Each turn begins in the same way.</summary>
    private void DoAction()
    {
        for (var i = 0; i < list.Count; i++)
        {
            list[i].LocalPosition = listpos[i];
            shadowlist[i].LocalPosition = shadowlist[i].LocalPosition with { X = listpos[i].X };
        }

        sieve.LocalPosition = default;
        ctrl.DoAction(list, shadowlist, sieve, () => SetButtons(true));
    }

    private void OnClick(RectTransform cup)
    {
        SetButtons(false);
        ctrl.OnClickOne(cup, sieve, OnClickEnd);
    }

    private void OnClickEnd(bool won)
    {
        Debug.Log("result " + won);
        SetCount(count - 1);
        if (count > 0)
            DoAllActions();
        else
            callback?.Invoke();
    }

    private void UpdateCountUI()
    {
        var words = Text("剩余次数");
        textcontentcount.Text = LanguageManager.Instance.IsNeedRightToLeft ? $"{count} : {words}" : $"{words} : {count}";
    }

    /// <summary>Cups that can be chosen tremble.</summary>
    private void SetButtons(bool value)
    {
        foreach (var button in buttonlist)
        {
            button.Interactable = value;
            var motion = button.SceneObject.GetOrAddComponent<MotionPlayer>();
            if (value)
                motion.Play("CupRotate");
            else
                motion.Stop();
        }
    }
}
