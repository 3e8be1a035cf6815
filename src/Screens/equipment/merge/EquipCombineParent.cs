using System.Numerics;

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
                slot.Clear();
        }
    }

    /// <summary>Whether a piece is worn where the main one is.</summary>
    public bool can_choose(EquipCombineOne one) => Main?.Position == one.mData.Position;

    /// <summary>Puts a piece into the first empty slot.</summary>
    /// <returns>The slot; null when all are full.</returns>
    public EquipCombineChooseOne? ChooseOne(EquipCombineOne one)
    {
        var slot = GetChoose(FindEmpty());
        slot?.Set_Choose_Equip(one);
        return slot;
    }

    public void down_one(int index) => GetChoose(index)?.Clear();

    /// <summary>-1 when all slots are full.</summary>
    public int FindEmpty() => mChooses.FindIndex(static slot => slot.mEquipData is null);

    public bool Is_Full() => FindEmpty() < 0;

    /// <summary>Whether nothing lies beside the piece that gets better.</summary>
    public bool IsEmpty() => mChooses.Skip(1).All(static slot => slot.mEquipData is null);

    /// <summary>The slot that holds a piece; -1 for none.</summary>
    public int choose_index(EquipCombineOne one) => mChooses.FindIndex(slot => slot.mEquipData == one.mData);

    public EquipCombineChooseOne? GetChoose(int index) => index < 0 ? null : mChooses.ElementAtOrDefault(index);

    /// <summary>Where the piece of a slot lies in the list; -1 for an empty one.</summary>
    [ForScripts]
    public int GetIndex(int index) => GetChoose(index)?.ListIndex ?? -1;

    [ForScripts]
    public void modify_chooseindex(int index, int value) => GetChoose(index)?.ListIndex = value;

    [ForScripts]
    public float GetScale(int index) => mChooses[index].Transform.LocalScale.X;

    public Vector3 GetPosition(int index) => mChooses[index].Transform.Position;
}
