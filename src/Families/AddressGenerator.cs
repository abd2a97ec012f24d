using Microsoft.CodeAnalysis;

namespace Families;

/// <summary>Generates the properties of classes marked <c>[AddressesOf(typeof(X))]</c>: a URL for each constant of X that is an API path.</summary>
[Generator]
public sealed class AddressGenerator : IIncrementalGenerator
{
    private const string ApiPrefix = "/api/";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var classes = context.SyntaxProvider.ForAttributeWithMetadataName(
            "Foundation.AddressesOfAttribute", static (_, _) => true, static (marked, _) => Write(marked));
        context.RegisterSourceOutput(classes, static (output, file) => output.AddSource(file.Name, file.Text));
    }

    private static (string Name, string Text) Write(GeneratorAttributeSyntaxContext marked)
    {
        var owner = (INamedTypeSymbol)marked.TargetSymbol;
        var paths = (INamedTypeSymbol)marked.Attributes[0].ConstructorArguments[0].Value!;
        var addresses =
            from path in paths.GetMembers().OfType<IFieldSymbol>()
            where path.ConstantValue is string value && value.StartsWith(ApiPrefix, StringComparison.Ordinal)
            where owner.GetMembers(path.Name).IsEmpty
            select $"public static string {path.Name} => DOMAIN + {paths}.{path.Name};";
        string text = $$"""
            namespace {{owner.ContainingNamespace}};

            partial class {{owner.Name}}
            {
                {{string.Join("\n    ", addresses)}}
            }
            """;
        return ($"{owner}.g.cs", text);
    }
}
