using ClientLogic.Data;
using Game.Battle;
using static TableTool.Goods_goods;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>What the item does for a fighter.</summary>
    public sealed partial class EquipOne
    {
        /// <summary>The prefix of attributes for the pet that wears the item.</summary>
        private const string PetPrefix = "EquipBaby:";

        /// <summary>How much the item is worth in a fight, as one number.</summary>
        public int EquipFight
        {
            get
            {
                if (data is not { } item)
                    return 0;
                var fight = 0;
                foreach (var text in item.Attributes ?? [])
                    if (text.Split(' ') is [var name, _, var number] && ValueHelper.ConvertFloat(number, out var value))
                        fight += (int)(value * Weights.GetAttrFight(name));
                if (DItemData is { } rolled)
                    fight += Weights.WorthOf(rolled.CommonProp.IDList, rolled.CommonProp.ValList)
                        + Weights.WorthOf(rolled.ExtProp.IDList, rolled.ExtProp.ValList);
                fight += item.AdditionTexts.Sum(WorthOfAddition);
                return fight + Weights.GetAttrFight("GemSlot") * Math.Max(0, OpenSoltNum);
            }
        }

        /// <summary>How much the item is worth in a fight, with what its stars add.</summary>
        public int ItemFight => DItemData?.GetEquipFight() ?? EquipFight;

        private static EquipAttr_FightModel Weights => LocalModelManager.Instance.EquipAttr_Fight;

        public List<int> GetBabySkills() => [.. data?.AdditionSkillIds ?? []];

        /// <summary>The attributes that the item gives to the pet which wears it.</summary>
        public List<GoodData> GetBabyAttributes() =>
            GetGoodDatas((data?.Attributes ?? []).Concat(data?.AdditionTexts ?? [])
                .Where(text => text.Contains(PetPrefix)).Select(text => text.Replace(PetPrefix, "")));

        /// <summary>Gives a fighter all that the item gives.</summary>
        public void EquipWear(SelfAttributeData sheet, DItem item, int levelNum)
        {
            var itemAttributes = Rows.GetEquipAttributes(this, isNext: false);
            var attributes = sheet.attribute;
            Weights.GetEquipAttributes(item, itemAttributes, excludeExtProp: false,
                new(attributes.EquipAttackPercent.Value, attributes.EquipMaxHPPercent.Value,
                    attributes.EquipBulletReducePercent.Value, attributes.EquipBodyHittedReducePercent.Value));
            foreach (var attribute in itemAttributes)
            {
                if (!attribute.goodType.Contains("FixAttackDistance"))
                    attribute.value *= 1 + sheet.GetUpPercent(Position);
                attributes.Excute(attribute);
            }

            if (!sheet.IsUIProp)
                foreach (var text in Rows.GetBeanById(EquipID)?.Attributes2 ?? [])
                    attributes.Excute(text);
            if (SkillAttribute(item) is { } rolled)
                sheet.Excute(rolled, attributeText: "");
        }

        /// <param name="text">The id of a skill, or an attribute.</param>
        private static int WorthOfAddition(string text)
        {
            if (int.TryParse(text, out var skill))
                return Math.Max(0, LocalModelManager.Instance.Skill_skill.GetBeanById(skill)?.SkillFight ?? 0);
            if (text.Split(' ') is [var name, _, var number] && int.TryParse(number, out var value))
                return Weights.GetAttrFight(name) * value;
            return 0;
        }

        /// <summary>The attribute of the item's first skill, with the number that was drawn for this very item.</summary>
        private static GoodData? SkillAttribute(DItem item)
        {
            var row = Rows.GetBeanById((int)item.ItemID);
            if (row?.AdditionSkills is not [{ IntArray: [var slot, ..] }, ..] || slot <= 0)
                return null;
            if (!int.TryParse(row.AdditionTexts.FirstOrDefault(), out var skill))
                return null;
            var text = LocalModelManager.Instance.Skill_skill.GetBeanById(skill)?.GetInputParamStr(1, "skillAtt", defaultValue: null);
            if (string.IsNullOrEmpty(text) || GetGoodData(text) is not { } attribute)
                return null;
            const int slotsWithNumber = 3; // numbers are only drawn for the first skills
            var drawnNumber = slot <= slotsWithNumber ? item.Skills.SkillParam[slot - 1] : 0;
            if (drawnNumber <= 0)
                return attribute;
            var signedDrawnNumber = attribute.value > 0 ? drawnNumber : -drawnNumber;
            attribute.value = attribute.percent ? signedDrawnNumber * 100 : signedDrawnNumber;
            return attribute;
        }
    }
}
