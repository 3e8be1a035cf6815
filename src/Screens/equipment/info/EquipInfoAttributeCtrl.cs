namespace Screens.Equipment;

/// <summary>Holds the item whose attributes a view shows. Scripts use it.</summary>
public sealed class EquipInfoAttributeCtrl : Component
{
    [ForScripts]
    public LocalSave.EquipOne? mEquipData { get; private set; }

    [ForScripts]
    public void UpdateUI(LocalSave.EquipOne piece) => mEquipData = piece;

    /// <summary>Reads and compares values in the forms that tables use: "12", "12%", or "1500f", which means 1.5.</summary>
    public static class UpExcute
    {
        /// <summary>By how much the second value differs from the first, in the first one's form.</summary>
        [ForScripts]
        public static string GetChangeValue(string before, string after) => before.LastOrDefault() switch
        {
            '%' => $"{Difference(before[..^1], after)}%",
            'f' => $"{Difference(before[..^1], after) / 1000f}",
            _ => $"{Read(after) - Read(before)}",
        };

        /// <summary>A value as the player reads it.</summary>
        [ForScripts]
        public static string GetValue(string value) => value.EndsWith('f') ? $"{Read(value[..^1]) / 1000f}" : value;

        private static int Difference(string from, string marked) => Read(marked.Length > 0 ? marked[..^1] : marked) - Read(from);

        /// <summary>The number in a text; 0 when there is none.</summary>
        private static int Read(string text) => int.TryParse(text, out var number) ? number : 0;
    }
}
