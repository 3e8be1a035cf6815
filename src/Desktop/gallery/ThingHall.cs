using ClientLogic;
using Engine;
using Engine.Ui;
using Game.Services;
using TableTool;

namespace Desktop.Gallery;

/// <summary>Everything that can lie in the bag: its picture and its name.</summary>
public sealed class ThingHall(SourceTree sources) : IHall
{
    public const string Prefix = "Equip";

    public string Name => "things";

    public IEnumerable<string> Paths => sources.Rows("Equip_equip").Select(static row => Prefix + row.Key);

    public void Show(string path, SceneObject stand) => GameTable.Instance.CacheConfig(() =>
    {
        var thing = LocalModelManager.Instance.Equip_equip.GetBeanById(int.Parse(path.AsSpan(Prefix.Length)));
        if (thing is null || !stand.Exists())
            return;
        var picture = new SceneObject("Picture", new RectTransform { SizeDelta = new(400) }, stand).AddComponent<Image>();
        SpriteManager.GetEquip(thing.EquipIcon, picture);
        Caption.Add(stand, LanguageManager.Instance.GetLanguageByTID($"装备名称{thing.EquipIcon}"), new(0.5f, 0.2f), fontSize: 60);
    });
}
