using System.Numerics;
using Screens.Equipment;

namespace Screens.Battle;

/// <summary>The game with three cups: they change places, and the player guesses which of them hides the die.</summary>
public sealed partial class GameThreeUICtrl : Component
{
    private const float PauseSeconds = 0.6f;

    [View] private List<RectTransform> list = null!, shadowlist = null!;
    [View] private List<ButtonCtrl> buttonlist = null!;
    [View] private RectTransform sieve = null!;
    [View] private Label textcontentcount = null!;

    private GameThreeActionCtrl cupMover = null!;
    private Vector3[] startPositions = [];
    private Sequence? startDelay;
    private Action? onEnd;
    private int count;

    /// <summary>How many guesses are left.</summary>
    public void SetCount(int value)
    {
        count = value;
        UpdateCountUI();
    }

    /// <summary>Sets what runs when no guess is left.</summary>
    public void SetEndCallback(Action? callback) => onEnd = callback;

    public void DoAllActions()
    {
        EnableButtons(false);
        startDelay?.Kill();
        startDelay = Tweens.New().InRealTime().EndWith(this).Wait(PauseSeconds).Call(DoAction);
    }

    /// <summary>Stops the cups wherever they are.</summary>
    public void RemoveAction()
    {
        startDelay?.Kill();
        cupMover.Stop();
    }

    protected override void Awake()
    {
        cupMover = new(this);
        startPositions = [.. list.Select(static cup => cup.LocalPosition)];
        foreach (var (cup, button) in list.Zip(buttonlist))
            button.onClick = () => OnClick(cup);
        EnableButtons(false);
    }

    /// <summary>Puts the cups back where they began, and lets them change places.</summary>
    private void DoAction()
    {
        for (var i = 0; i < list.Count; i++)
        {
            list[i].LocalPosition = startPositions[i];
            shadowlist[i].LocalPosition = shadowlist[i].LocalPosition with { X = startPositions[i].X };
        }

        sieve.LocalPosition = default;
        cupMover.DoAction(list, shadowlist, sieve, () => EnableButtons(true));
    }

    private void OnClick(RectTransform cup)
    {
        EnableButtons(false);
        cupMover.OnClickOne(cup, sieve, OnCupLifted);
    }

    private void OnCupLifted(bool isWon)
    {
        Debug.Log("result " + isWon);
        SetCount(count - 1);
        if (count > 0)
            DoAllActions();
        else
            onEnd?.Invoke();
    }

    private void UpdateCountUI()
    {
        textcontentcount.Text = AttributeTexts.Labelled(Text("剩余次数"), $"{count}");
    }

    /// <summary>Sets whether the player can choose a cup. Cups that can be chosen tremble.</summary>
    private void EnableButtons(bool canChoose)
    {
        foreach (var button in buttonlist)
        {
            button.Interactable = canChoose;
            var motion = button.SceneObject.GetOrAddComponent<MotionPlayer>();
            if (canChoose)
                motion.Play("CupRotate");
            else
                motion.Stop();
        }
    }
}
