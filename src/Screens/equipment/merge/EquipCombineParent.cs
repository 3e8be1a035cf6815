namespace Screens.Equipment;

/// <summary>The slots of a merge: in the first lies the piece that gets better, in the others what it gets better by.</summary>
public sealed partial class EquipCombineParent : Component
{
    [View] private List<EquipCombineChooseOne> mChooses = null!;

    public Action<EquipCombineChooseOne>? OnCombineDown { get; set; }

    /// <summary>What gets better.</summary>
    public LocalSave.EquipOne? Main => mChooses[0].mEquipData;

    /// <summary>What is used up, as far as the first gap.</summary>
    public List<LocalSave.EquipOne> Materials => [.. mChooses.Skip(1).Select(static slot => slot.mEquipData).TakeWhile(static one => one is not null).OfType<LocalSave.EquipOne>()];

    /// <summary>Whether nothing lies beside the piece that gets better.</summary>
    public bool IsEmpty() => mChooses.Skip(1).All(static slot => slot.mEquipData is null);

    /// <summary>The slots belong to pieces of the kind of this one.</summary>
    public void Init(LocalSave.EquipOne main)
    {
        foreach (var (index, slot) in mChooses.Index())
        {
            slot.Init(index, main.Position);
            slot.OnButtonClick = OnCombineDown;
        }

        Show(true);
    }

    public void Show(bool value)
    {
        foreach (var slot in mChooses)
        {
            slot.SceneObject.SetActive(value);
            if (!value)
                slot.Put(null);
        }
    }

    public EquipCombineChooseOne? FindEmpty() => mChooses.Find(static slot => slot.mEquipData is null);

    public EquipCombineChooseOne? GetChoose(LocalSave.EquipOne one) => mChooses.Find(slot => slot.mEquipData == one);
}
