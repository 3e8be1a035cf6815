namespace Game.Save;

public sealed partial class LocalSave
{
    public sealed partial class CardOne
    {
        public bool IsNeedLevel => level >= (data?.LevelNeed ?? 0);

        /// <summary>Reads thousandths, written as "1500f"; anything else stays.</summary>
        public string GetValue(string value)
        {
            if (!value.EndsWith('f'))
                return value;
            _ = int.TryParse(value[..^1], out var thousandths);
            return ValueHelper.ConvertToString(thousandths / 1000f);
        }

        public void ReSet() => level = 0;

        /// <summary>The server keeps the talents.</summary>
        public void Save()
        {
        }
    }
}
