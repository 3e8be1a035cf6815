using System.Reflection;
using Game.Battle;

namespace Qel.Util;

public static partial class Utils
{
    /// <summary>A number for a new thing of the player's. It takes two draws of the battle's chance.</summary>
    public static ulong CreateUUID() => (ulong)unchecked(GameLogic.Random(0, 100000) * GameLogic.Random(0, 100000));

    /// <inheritdoc cref="CreateUUID"/>
    public static string GenerateUUID() => CreateUUID().ToString();

    /// <summary>Lets go of everyone who listens to an object's events.</summary>
    public static void ClearEvents(object? ctrl)
    {
        const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var e in ctrl?.GetType().GetEvents(All) ?? [])
        {
            var fields = e.DeclaringType!.GetFields(All | BindingFlags.DeclaredOnly);
            var field = fields.FirstOrDefault(f => f.Name == e.Name || f.Name.Equals("Event" + e.Name, StringComparison.OrdinalIgnoreCase));
            field?.SetValue(ctrl, null);
        }
    }
}
