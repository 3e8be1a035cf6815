using Engine.Ui;

namespace Game.Battle;

/// <summary>
/// Shows the states of a fighter as icons with their counts. The view has a node for each state, named after its attribute.
/// </summary>
public sealed class BuffIconCtrl : Component
{
    private readonly Dictionary<string, Slot> slots = [];

    public void AddUIBuffEffect(string attribute) => SetUIBuffEffect(attribute, add: true);

    public void RemoveUIBuffEffect(string attribute) => SetUIBuffEffect(attribute, add: false);

    public void SetUIBuffEffect(string attribute, bool add)
    {
        if (!slots.TryGetValue(attribute, out var slot))
            return;
        slot.Count = Math.Max(0, slot.Count + (add ? 1 : -1));
        Refresh(attribute, slot);
    }

    /// <summary>How often a fighter has a state. Three states are only shown and count as 0.</summary>
    public int GetBuffCount(string attribute) =>
        attribute is not ("Att_Buff9800005" or "Att_Buff9800007" or "Att_Ink") && slots.TryGetValue(attribute, out var slot)
            ? slot.Count
            : 0;

    public void CleanUp()
    {
        foreach (var (attribute, slot) in slots)
        {
            slot.Count = 0;
            Refresh(attribute, slot);
        }
    }

    protected override void Awake()
    {
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var icon = Transform.GetChild(i).SceneObject;
            var slot = slots[icon.Name] = new(icon);
            if (slot.Text is { } count)
                BattleText.KeepClear(count.SceneObject, TextRank.Life);
        }

        CleanUp();
    }

    private static void Refresh(string attribute, Slot slot)
    {
        slot.Icon.SetActive(slot.Count > 0);
        slot.Text?.SetText(attribute == "Att_MoveSpeed" ? "" : HitTexts.FormatNumber(slot.Count));
    }

    /// <summary>The icon of a state, and how often the fighter has that state.</summary>
    private sealed class Slot(SceneObject icon)
    {
        public int Count;

        public SceneObject Icon => icon;

        public Label? Text { get; } = icon.GetComponentInChildren<Label>(alsoInactive: true);
    }
}
