using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using Code;
using Engine;

namespace Game.Tests;

/// <summary>Who calls whom in the game's programs, as their code says.</summary>
internal sealed class Callers
{
    private const BindingFlags OwnMembers = BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    private readonly Dictionary<Module, MetadataReader> files = [];
    private readonly HashSet<(Module, int)> called = [];
    private readonly List<Type> types;

    /// <summary>What only scripts call does not count as a caller.</summary>
    public Callers(IEnumerable<Assembly> programs)
    {
        types = [.. programs.SelectMany(static program => program.GetTypes())];
        foreach (var type in types)
            foreach (var method in type.GetMethods(OwnMembers).Concat<MethodBase>(type.GetConstructors(OwnMembers)))
                if (!IsForScripts(method))
                    called.UnionWith(CallsOf(method).Where(target => target != Key(method)));
    }

    /// <summary>All public methods and properties that somebody has written, each with its place and whether the game calls it.</summary>
    public IEnumerable<(MemberInfo Member, string Place, bool IsCalled, bool IsForScripts)> Members() =>
        from type in types
        where type is { IsVisible: true, IsInterface: false } && !type.IsSubclassOf(typeof(Delegate))
        from member in type.GetMembers(OwnMembers)
        let methods = member switch
        {
            MethodInfo { IsSpecialName: false, IsPublic: true } method => [method],
            PropertyInfo property => property.GetAccessors(nonPublic: false),
            _ => [],
        }
        where methods.Length > 0 && Array.TrueForAll(methods, IsCalledDirectly)
        let sourceFile = methods.Select(LocationOf).FirstOrDefault(static sourceFile => sourceFile.Length > 0) ?? ""
        where sourceFile.Length > 0 && !sourceFile.Contains(".g.cs")
        select (member, sourceFile, Array.Exists(methods, method => called.Contains(Key(method))),
            IsForScripts(member) || Array.Exists(methods, IsForScripts));

    /// <summary>The same for a generic method and for what is made of it.</summary>
    private static (Module, int) Key(MethodBase method) => (method.Module, method.MetadataToken);

    /// <summary>Others call an override, or what an interface asks for, by another name.</summary>
    private static bool IsCalledDirectly(MethodInfo method) =>
        !method.IsAbstract && (!method.IsVirtual || !method.IsFinal && method.GetBaseDefinition() == method);

    private static IEnumerable<(Module, int)> CallsOf(MethodBase caller) =>
        Instructions.Of(caller).Select(static instruction => instruction.Operand).OfType<MethodBase>().Select(Key);

    private bool IsForScripts(MemberInfo member)
    {
        for (var at = member; at is not null; at = at.DeclaringType)
            if (at.IsDefined(typeof(ForScriptsAttribute))
                || at.Name.StartsWith('<') && MakersOf(at).Any(static maker => maker.IsDefined(typeof(ForScriptsAttribute))))
                return true;
        return member is MethodBase method && LocationOf(method).Contains(".ForScripts.cs");
    }

    /// <summary>The members in which a lambda stands: the compiler gives it their name.</summary>
    private static MemberInfo[] MakersOf(MemberInfo lambda)
    {
        var type = lambda.DeclaringType;
        while (type is { DeclaringType: { } outer } && type.Name.StartsWith('<'))
            type = outer;
        return type?.GetMember(lambda.Name[1..lambda.Name.IndexOf('>')], OwnMembers) ?? [];
    }

    /// <summary>File and line; empty for what the compiler has made up.</summary>
    private string LocationOf(MethodBase method)
    {
        if (!files.TryGetValue(method.Module, out var reader))
            files[method.Module] = reader = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(
                method.Module.FullyQualifiedName, ".pdb"))).GetMetadataReader();
        foreach (var point in reader.GetMethodDebugInformation(MetadataTokens.MethodDefinitionHandle(method.MetadataToken & 0xFFFFFF))
            .GetSequencePoints())
            if (!point.IsHidden)
                return $"{reader.GetString(reader.GetDocument(point.Document).Name)}({point.StartLine})";
        return "";
    }
}
