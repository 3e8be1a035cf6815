using Qel.Util;

namespace Game.Save;

/// <summary>The strength of a pet's attack, with all that awakenings and souls add to it.</summary>
public sealed partial class PetCare
{
    /// <summary>The prefix of an attribute that is for one pet, and that of one for all pets.</summary>
    private const string OwnPrefix = "pet:", SharedPrefix = "allpet:";

    /// <summary>A pet's attack at a level.</summary>
    /// <param name="isOther">Whether it belongs to the other player, who is looked at. Then his awakenings and souls count.</param>
    public double AttackOf(int level, int star, Character_Baby row, bool isOther = false)
    {
        var attack = level < 0 ? 0L : row.AttackValue + (long)level * row.AttackBaseValue;
        var percent = 0f;
        var texts = new List<string>();
        AddWakeAttackAttributes(texts, row, isOther);
        AddSoulAttack(texts, isOther);
        foreach (var text in texts)
            if (text.Split(' ') is [var name, var sign, var number, ..])
            {
                var amount = TableTool.Goods_goods.GetSymbol(sign) * ValueHelper.ConvertFloatParse(number);
                if (name == "Attack")
                    attack += (long)amount;
                else
                    percent += amount;
            }

        var factor = percent / 100 + 1;
        return (long)(factor * attack);
    }

    /// <summary>Adds what the souls of all pets add to an attack.</summary>
    public void AddSoulAttack(List<string> texts, bool isOther = false)
    {
        foreach (var soul in save.RunDataOf(isOther).BabyData.BabySoulSkillList.AsSpan())
            if (soul.Level > 0)
                AddAttack(texts,
                    SoulAttribute(SharedPrefix, LocalModelManager.Instance.BabySoul.GetBeanById(soul.SkillID)?.Attributes, soul.Level));
    }

    /// <summary>
    /// The attribute that a soul gives at a level: the one that begins with a prefix, without that prefix. An empty prefix stands for the
    /// first attribute of all. Empty when there is none.
    /// </summary>
    public string SoulAttribute(string prefix, DBCKeyValue[]? entries, int level)
    {
        var texts = (entries ?? []).Where(entry => entry.KeyInt == level)
            .SelectMany(static entry => Utils.ParseStringToString(entry.StrValue) ?? []);
        if (prefix.Length == 0)
            return texts.Select(Utils.RemoveStringBracket).FirstOrDefault(static text => text.Split(' ').Length == 3) ?? "";
        return texts.FirstOrDefault(text => text.Contains(prefix))?.Replace(prefix, "") ?? "";
    }

    private void AddWakeAttackAttributes(List<string> texts, Character_Baby row, bool isOther)
    {
        var pets = LocalModelManager.Instance.Character_Baby;
        var id = row.BabyID;
        if (save.GetBabyInfo(id, isOther, isCombat: false) is { WakeLevel: > 0 } awakenedPet)
            foreach (var entry in LocalModelManager.Instance.Character_BabyWake.GetBeanById(row.WakeID)?.WakeLevelAttrSet ?? [])
                if (Utils.RemoveStringBracket(entry.StrValue ?? "").Split(' ') is [var name, var sign, var number, ..])
                {
                    var amount = ValueHelper.ConvertFloatParse(number) * awakenedPet.WakeLevel;
                    AddAttack(texts, $"{name} {sign} {ValueHelper.ConvertToString(amount)}");
                }

        foreach (var pet in save.GetBabyList(isOther))
        {
            if (pet is { BabyID: -1 } or { WakeLevel: < 1 })
                continue;
            if (pet.BabyID == id)
                pets.GetBabyWakeLevelAttributes(id, pet.Wake2Level, OwnPrefix).ForEach(text => AddAttack(texts, text));
            pets.GetBabyWakeLevelAttributes(pet.BabyID, pet.Wake2Level, SharedPrefix).ForEach(text => AddAttack(texts, text));
        }
    }

    /// <summary>Adds an attribute if it changes the attack.</summary>
    private static void AddAttack(List<string> texts, string text)
    {
        var plain = Utils.RemoveStringBracket(text);
        if (plain.Split(' ') is ["Attack" or "Attack%", _, _, ..])
            texts.Add(plain);
    }
}
