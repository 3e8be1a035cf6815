using System.Numerics;
using Engine.Ui;

namespace Game.Battle;

/// <summary>What is written in a battle beside numbers. Of two that would cover each other, the one named first gives way.</summary>
public enum TextRank
{
    /// <summary>The name of a thing.</summary>
    Name,

    /// <summary>What is behind a door. Messages find a place beside it, for the player chooses by it.</summary>
    Door,

    /// <summary>How much life the hero has.</summary>
    Life,

    /// <summary>What the screen always tells, such as the time that is left.</summary>
    Screen,

    /// <summary>A short message. It makes room for the next one by itself.</summary>
    Message,

    /// <summary>A card that tells what a skill does. It comes when the announcement in its place has gone.</summary>
    Card,

    /// <summary>An announcement, which is gone again soon.</summary>
    Notice,
}

/// <summary>A text of the battle, or the plate on which it stands. It fades while something that matters more lies over it, or nobody needs it.</summary>
public sealed class BattleText : Component, ILateUpdate
{
    /// <summary>Shares of its strength in a second.</summary>
    private const float FadeSpeed = 8;

    /// <summary>Some notices stay where they were, unseen, until the next time.</summary>
    private const float LeastAlpha = 0.05f;

    private readonly BattleTexts texts = Singletons.Get<BattleTexts>();
    private Label? label;
    private CanvasGroup? fading;

    public TextRank Rank { get; private set; } = TextRank.Notice;

    /// <summary>Whether there is a use for it now. Otherwise touches go through it, too.</summary>
    public bool IsNeeded
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            fading ??= SceneObject.GetOrAddComponent<CanvasGroup>();
            fading.BlocksTouches = value;
        }
    } = true;

    /// <summary>Where on the screen it stands; empty when nothing is written.</summary>
    internal Rect Area { get; private set; }

    /// <summary>Keeps a label, or a plate with all that stands on it, clear of other texts.</summary>
    public static BattleText KeepClear(SceneObject node, TextRank rank)
    {
        var text = node.GetOrAddComponent<BattleText>();
        text.Rank = rank;
        return text;
    }

    /// <summary>Keeps all labels of a part of the battle's screen clear of what comes and goes.</summary>
    public static void KeepScreenClear(SceneObject part)
    {
        var labels = new List<Label>();
        part.GetComponentsInChildren(labels, alsoInactive: true);
        foreach (var label in labels)
            KeepClear(label.SceneObject, TextRank.Screen);
    }

    /// <summary>How far it has to move down from a place on the screen so that it covers no other notice.</summary>
    public float FindDrop(Vector2 middle, Vector2 size) => texts.FindDrop(this, new(middle - size / 2, middle + size / 2));

    /// <summary>Whether something is just being announced.</summary>
    public bool IsAnnouncing => texts.IsShown(TextRank.Notice);

    void ILateUpdate.LateUpdate()
    {
        Area = label is null ? ((RectTransform)Transform).ScreenRect : label.WordsOnScreen;
        if (Rank >= TextRank.Message)
        {
            if (CanvasGroup.AlphaOf(SceneObject) < LeastAlpha)
                Area = default;
            return;
        }

        if (!IsNeeded)
            Area = default;
        var isShown = IsNeeded && !texts.IsCovered(this);
        if (fading is null && isShown)
            return;
        fading ??= SceneObject.GetOrAddComponent<CanvasGroup>();
        fading.Alpha = Math.Clamp(fading.Alpha + (isShown ? 1 : -1) * FadeSpeed * GameTime.Delta, 0, 1);
    }

    protected override void Awake() => label = SceneObject.GetComponent<Label>();

    protected override void OnEnable()
    {
        Area = default;
        fading?.Alpha = IsNeeded ? 1 : 0;
        texts.Add(this);
    }

    protected override void OnDisable() => texts.Remove(this);
}
