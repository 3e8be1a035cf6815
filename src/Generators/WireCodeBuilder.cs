using System.Collections.Generic;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Generators;

/// <summary>Builds the methods of a record. Its fields are added one by one, in the order in which they are sent.</summary>
internal sealed class WireCodeBuilder(INamedTypeSymbol type)
{
    private const string Stream = "global::ClientNet.Network.PacketStream stream";
    private const string RecordInterface = "global::ClientNet.Common.Collection.ICustomArray";
    private const string Unsafe = "global::System.Runtime.CompilerServices.Unsafe";

    private readonly StringBuilder clear = new(), copy = new(), nestedSize = new(), read = new(), write = new();
    private readonly bool isBody = WireType.IsPacketBody(type);

    // A record can have another one as its base. Its own fields then come after those of the base.
    private readonly bool hasBaseRecord = type.BaseType is { } baseType && WireType.IsRecord(baseType);
    private int fixedSize;

    // Plain fields that follow each other form a run. The stream hands out the bytes of a run at once, and each field has a fixed offset.
    private readonly StringBuilder runRead = new(), runWrite = new();
    private int runSize;
    private int runCount;
    private readonly List<string> keys = [];

    public void AddPlain(IFieldSymbol field, object? initialValue)
    {
        var name = Name(field);
        var kind = TypeName(field.Type);
        var width = WireType.Width(field.Type);
        var isBool = field.Type.SpecialType == SpecialType.System_Boolean;
        clear.AppendLine($"        {name} = {Literal(kind, initialValue, isBool)};");
        copy.AppendLine($"        {name} = source.{name};");
        // The declared size of a record counts 4 bytes for a bool, although it is written as 1.
        fixedSize += isBool && !isBody ? 4 : width;

        var firstByte = $"{Unsafe}.Add(ref at{runCount}, {runSize})";
        runRead.AppendLine(isBool
            ? $"            {name} = {firstByte} == 1;"
            : $"            {name} = {Unsafe}.ReadUnaligned<{kind}>(ref {firstByte});");
        var written = isBool ? $"{name} ? (byte)1 : (byte)0" : name;
        runWrite.AppendLine($"            {Unsafe}.WriteUnaligned(ref {firstByte}, {written});");
        runSize += width;
        if (WireType.HasAttribute(field, "KeyAttribute"))
            keys.Add(name);
    }

    public void AddNested(IFieldSymbol field)
    {
        EndRun();
        var name = Name(field);
        clear.AppendLine($"        {name}.CleanUp();");
        copy.AppendLine(field.Type.IsValueType ? $"        {name} = source.{name};" : $"        {name}.CopyFrom(source.{name});");
        nestedSize.Append($" + {name}.{(WireType.IsPacketBody(field.Type) ? "GetSize" : "GetPacketSize")}()");
        read.AppendLine($"        {name}.Read(stream);");
        write.AppendLine($"        {name}.Write(stream);");
    }

    public override string ToString()
    {
        EndRun();
        var name = type.Name;
        var sizeName = isBody ? "GetSize" : "GetPacketSize";
        var members = new StringBuilder();
        AddMethod("CleanUp", "void CleanUp()", clear + "        OnCleaned();\n");
        AddMethod("CopyFrom", $"void CopyFrom({name} source)", copy + "        OnCopied(source);\n");
        AddMethod(sizeName, $"uint {sizeName}()",
            $"        return {fixedSize}{nestedSize}{(hasBaseRecord ? $" + base.{sizeName}()" : "")};\n");
        AddMethod("Read", $"void Read({Stream})", read + "        OnRead();\n");
        AddMethod("Write", $"void Write({Stream})", write.ToString());
        if (keys.Count > 0)
        {
            AddMethod("IsValid", "bool IsValid()", $"        return global::ClientNet.Common.ValueHelper.IS_VALID({keys[0]});\n");
            AddMethod("Equals", "override bool Equals(object? obj)",
                $"        return obj is {name} other && {string.Join(" && ", keys.Select(k => $"other.{k} == {k}"))};\n");
            AddMethod("GetHashCode", "override int GetHashCode()", $"        return {keys[0]}.GetHashCode();\n");
            AddOperators("a is null ? b is null : a.Equals(b)");
        }
        else if (!hasBaseRecord)
        {
            AddMethod("IsValid", "bool IsValid()", "        return true;\n");
        }

        if (WireType.HasAttribute(type, "ByValueAttribute"))
        {
            AddMethod("Equals", "override bool Equals(object? obj)", "        return ReferenceEquals(this, obj);\n");
            AddMethod("GetHashCode", "override int GetHashCode()",
                "        return global::System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);\n");
            AddOperators($"{RecordInterface}.AreSame(a, b)");
        }

        if (!isBody)
            members.AppendLine($"    void {RecordInterface}.CopyFrom({RecordInterface} source)\n"
                + $"    {{\n        if (source is {name} same)\n            CopyFrom(same);\n    }}");
        return $$"""
            // <auto-generated/>
            #nullable enable
            namespace {{type.ContainingNamespace.ToDisplayString()}};
            partial class {{name}} : {{(isBody ? "global::ClientNet.Network.IPacket" : RecordInterface)}}
            {
                partial void OnCleaned();
                partial void OnCopied({{name}} source);
                partial void OnRead();
            {{members}}}
            """;

        void AddOperators(string comparison)
        {
            members.AppendLine($"    public static bool operator ==({name}? a, {name}? b) => {comparison};");
            members.AppendLine($"    public static bool operator !=({name}? a, {name}? b) => !(a == b);");
        }

        // Writes a method, unless the class has one of its own.
        void AddMethod(string method, string head, string body)
        {
            // The call to the base class needs this argument. Sizes and keys have their call to the base above, or none.
            var argument = method switch { "CleanUp" => "", "CopyFrom" => "source", "Read" or "Write" => "stream", _ => null };
            if (hasBaseRecord && argument is not null)
                body = $"        base.{method}({argument});\n{body}";
            if (hasBaseRecord && (argument is "" or "stream" || method == sizeName || method == "IsValid"))
                head = "new " + head;
            if (!type.GetMembers(method).OfType<IMethodSymbol>()
                .Any(m => method != "CopyFrom" || SymbolEqualityComparer.Default.Equals(m.Parameters[0].Type, type)))
                members.AppendLine($"    public {head}\n    {{\n{body}    }}");
        }
    }

    private void EndRun()
    {
        if (runSize == 0)
            return;
        WriteRun(read, "Take", runRead);
        WriteRun(write, "Claim", runWrite);
        runCount++;
        runSize = 0;

        void WriteRun(StringBuilder to, string method, StringBuilder run)
        {
            to.AppendLine($"        ref var at{runCount} = ref stream.{method}({runSize});");
            to.AppendLine($"        if (!{Unsafe}.IsNullRef(ref at{runCount}))\n        {{\n{run}        }}");
            run.Clear();
        }
    }

    private static string Name(IFieldSymbol field) =>
        SyntaxFacts.GetKeywordKind(field.Name) == SyntaxKind.None ? field.Name : "@" + field.Name;

    private static string TypeName(ITypeSymbol type) => type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    private static string Literal(string typeName, object? initialValue, bool isBool) => initialValue switch
    {
        null => "default",
        _ when isBool => initialValue is true ? "true" : "false",
        _ => $"({typeName})({SymbolDisplay.FormatPrimitive(initialValue, true, false)}{(initialValue is float ? "f" : "")})",
    };
}
