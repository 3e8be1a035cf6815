/*
 * Joins a talent's id, level and count with its table row, from which come its level limit and its
 * attribute texts.
 */
namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>A talent as the altar shows it: a card with a level.</summary>
    public sealed partial class CardOne(int cardID, int level, int count)
    {
        private Skill_slotout? row;

        /// <summary>The id of the talent.</summary>
        public int CardID = cardID;

        public int SortID;
        public int level = level;
        public int HaveCount = count;

        /// <summary>
        /// The row is kept once found; while none is found, each read searches again.
        /// </summary>
        public Skill_slotout? data => row ??= LocalModelManager.Instance.Skill_slotout.GetBeanById(CardID);

        public bool Unlock => level > 0;

        /// <summary>
        /// Without a row the limit counts as 0, so even level 0 passes as full and
        /// DropCard.GetRandom rejects the card.
        /// </summary>
        public bool IsMaxLevel => level >= (data?.LevelLimit ?? 0);

        public string GetCurrentAttributeDesc(int index) => GetAttributeDesc(index, level);

        public string GetNextAttributeDesc(int index) => GetAttributeDesc(index, level + 1);

        public string GetAttributeDesc(int index, int addLevel) => data?.GetContDestByLevel(addLevel)?.ElementAtOrDefault(index) ?? "";

        public string GetTypeName(int index) => "";

        public override string ToString() => $"ID:{CardID}";
    }
}
