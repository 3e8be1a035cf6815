/*
 * Holds the errors that the analyzers and generators here report when code breaks one of their
 * rules. Each analyzer lists the ones it uses as its supported diagnostics, while a generator
 * hands them to its output in place of source. All are built by one helper, so they differ only in
 * id and text. The numbered placeholders are filled by position in Diagnostic.Create, so a change
 * to their order in a text must be made at the reporting call, too.
 */
using Microsoft.CodeAnalysis;

namespace Generators;

/// <summary>The compile errors of the generators and analyzers. Each says what is wrong, and what to write instead.</summary>
internal static class Descriptors
{
    public static readonly DiagnosticDescriptor FamilyNotPartial = Error("MIREL001",
        "'{0}' is marked [Family]: write 'public abstract partial class {0}', not nested and not generic");
    public static readonly DiagnosticDescriptor FamilyNameTaken = Error("MIREL002",
        "The family of '{0}' has two classes named '{1}': give one of them another name");

    public static readonly DiagnosticDescriptor RecordNotPartial = Error("MIREL010",
        "'{0}' travels on the wire: write 'public sealed partial class {0}', not nested and not generic");
    public static readonly DiagnosticDescriptor WireWithoutRecord = Error("MIREL011",
        "'{0}' is marked [Wire], but its class is not: put [DataRecord] or [PacketBody] on the class");
    public static readonly DiagnosticDescriptor WireTypeUnknown = Error("MIREL012",
        "'{0}' cannot travel: make it a number, a bool, an enum, a text or list of ClientNet.Common.Collection, or a [DataRecord]");
    public static readonly DiagnosticDescriptor WireNotConstant = Error("MIREL013",
        "'{0}' is cleared to its initial value: make that a constant, such as uint.MaxValue for none");
    public static readonly DiagnosticDescriptor WireInTwoFiles = Error("MIREL014",
        "The [Wire] fields of '{0}' stand in several files: put them into one, for their order is that of the wire");

    /// <summary>
    /// TableRowGenerator reports this before it looks at unreadable columns, and writes no source
    /// for the class. A first public field of type float, for example, gives an empty key type and
    /// ends here.
    /// </summary>
    public static readonly DiagnosticDescriptor RowNotPartial = Error("MIREL020",
        "'{0}' is the row of a table: write 'public sealed partial class {0}', not nested and not generic, "
        + "with the key (an int or a string) as its first public field");
    /// <summary>
    /// Reported for the first unreadable column only, so a row with two of them shows the second
    /// once the first is mended.
    /// </summary>
    public static readonly DiagnosticDescriptor ColumnTypeUnknown = Error("MIREL021",
        "No cell holds the type of '{0}': make the field an int, float, bool, byte, string, DBCKeyValue[] "
        + "or an array of int, float or string, or make it a property if it is no column");
    /// <summary>
    /// Generic classes are allowed here, unlike for rows, since ViewGenerator repeats their type
    /// parameters in the part it writes.
    /// </summary>
    public static readonly DiagnosticDescriptor ViewClassUnfit = Error("MIREL030",
        "'{0}' is marked [View], but views cannot fill '{1}': write 'public partial class {1} : Component', not nested");
    /// <summary>
    /// Also covers static and readonly fields and properties without a setter, whatever their type,
    /// because the generated method assigns them.
    /// </summary>
    public static readonly DiagnosticDescriptor ViewFieldUnfit = Error("MIREL031",
        "A view cannot fill '{0}' of '{1}': make it a component, SceneObject or RectTransform, a list of them, "
        + "a number, bool or string, that can be set");

    public static readonly DiagnosticDescriptor IdWithoutRow = Error("MIREL040",
        "The table {0} has no row '{1}': give it one, or name another");
    /// <summary>
    /// {2} is the cell after the id in the table, {3} the Use of the mark. A mark without a Use
    /// accepts any row.
    /// </summary>
    public static readonly DiagnosticDescriptor IdOfOtherUse = Error("MIREL041",
        "Row {1} of {0} is for '{2}', but '{3}' is needed here: name a row for that");
    /// <summary>
    /// Placed at the declaration of the member that passes the value on, not at the place where it
    /// is passed.
    /// </summary>
    public static readonly DiagnosticDescriptor IdUnmarked = Error("MIREL042",
        "'{0}' becomes the id of a row: mark it [IdOf(\"{1}\")], so that what it is given can be checked");

    public static readonly DiagnosticDescriptor WindowUnfit = Error("MIREL050",
        "'{0}' is marked [Window]: let it derive from MediatorCtrlBase, not abstract, nested or generic");
    public static readonly DiagnosticDescriptor WindowWithoutView = Error("MIREL051",
        "'{0}' is a window without a view: write its path below content/views/UIPanel behind its number, "
        + "such as [Window(WindowID.X, \"Shop/BuyPanel\")]");
    public static readonly DiagnosticDescriptor WindowWithTwoViews = Error("MIREL052",
        "'{0}' is a mediator and hands its view to its base: take it out of [Window]");
    public static readonly DiagnosticDescriptor WindowNumberTaken = Error("MIREL053",
        "'{0}' and '{1}' both have the number {2}: give one of them another. (WindowID){3} is free");
    public static readonly DiagnosticDescriptor WindowNameTaken = Error("MIREL054",
        "The mediators of '{0}' and '{1}' are both called '{2}': give one of them another name with [Window(..., Name = \"...\")]");

    /// <summary>
    /// {2} is the reason that the [NotIn] mark itself gives, so the advice is written beside the
    /// forbidden class.
    /// </summary>
    public static readonly DiagnosticDescriptor ForbiddenHere = Error("MIREL060", "'{0}' is not for the code in {1}: {2}");

    /// <summary>
    /// Has no placeholders. (a, b) = (1, 2) is reported, but (a, b) = (b, a) is not, as the names
    /// on both sides overlap.
    /// </summary>
    public static readonly DiagnosticDescriptor PackedStatement = Error("MIREL070",
        "Several assignments in one statement are hard to read: write one for each. "
        + "Only what reads another's old value, such as a swap, needs a tuple");
    public static readonly DiagnosticDescriptor PrivateName = Error("MIREL071",
        "'{0}' is private: write its name {1}, without a prefix");
    /// <summary>
    /// The parentheses in the advice are what silences it: RoundingAnalyzer looks for a bare
    /// division on the left of the product.
    /// </summary>
    public static readonly DiagnosticDescriptor RoundedTooEarly = Error("MIREL072",
        "'{0}' drops its rest before it is multiplied: multiply first. Where it is meant, write '({0})'");

    public static readonly DiagnosticDescriptor SkippedCall = Error("MIREL080",
        "'{0}' does something, which would not happen without '{1}': call it before, in a statement of its own, or ask for '{1}' in an if'");

    /// <summary>
    /// The text serves as title and as message, so the title keeps its placeholders unfilled. The
    /// last argument turns the rule on by default.
    /// </summary>
    private static DiagnosticDescriptor Error(string id, string text) => new(id, text, text, "Mirel", DiagnosticSeverity.Error, true);
}
