/*
 * Serves requests by splitting them among other providers according to model class. Init assigns
 * one source to each class, and Add may then attach more. Spread groups the request into one share
 * per source, asks them all and waits for the last answer before it ends the request. Loaded
 * models are merged on the way, while saves and deletions only combine success or failure.
 */
namespace Spindrift.Framework;

/// <summary>
/// Passes each class of a request to its sources, in parallel. If one fails, the whole request fails: otherwise the player would seem to
/// have no resources.
/// </summary>
public sealed class CompositeModelProvider : AbstractModelProvider
{
    readonly Dictionary<Type, List<AbstractModelProvider>> _sourcesOf = [];

    public override List<Type> SupportedTypes => [.. _sourcesOf.Keys];

    public void Init(IReadOnlyDictionary<Type, AbstractModelProvider> providers)
    {
        foreach (var (type, provider) in providers) _sourcesOf[type] = [provider];
    }

    /// <summary>Adds another source for classes that already have one.</summary>
    public void Add(AbstractModelProvider provider)
    {
        // The indexer throws for a class without a source, so Init must have run first.
        foreach (var type in provider.SupportedTypes) _sourcesOf[type].Add(provider);
    }

    /// <summary>
    /// A strategy is defined only for a class with exactly one source; with several there is no
    /// single answer, so it throws.
    /// </summary>
    public override AbstractModelProviderStrategy? GetStrategyForType(Type type) => _sourcesOf.GetValueOrDefault(type) switch
    {
        null => null,
        [var only] => only.GetStrategyForType(type),
        var all => throw new ArgumentException($"Unable to get strategy for type {type.Name} because it has {all.Count} providers"),
    };

    protected override void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest)
    {
        var merged = new ModelsByType();
        Spread<TypesAndFilters, object?>(
            loadingRequest.modelTypesAndFilters,
            (source, share, ended) => source.Load(share, answer =>
            {
                // When two sources deliver the same class, their lists are joined in the order of
                // the answers. A new list is built so that neither source's own list is changed.
                foreach (var (type, models) in answer.models ?? [])
                    merged[type] = merged.TryGetValue(type, out var others) ? (List<object>)[.. others, .. models] : models;
                // A failed source adds nothing but must still report, or the count in Spread would
                // never reach zero.
                ended(answer.models != null);
            }),
            isSuccess => FinishLoad(isSuccess ? merged : null));
    }

    protected override void ProcessSaveRequest(ModelProviderSavingRequest savingRequest) => Spread<ModelsByType, IList>(
        savingRequest.models, static (source, share, ended) => source.Save(share, answer => ended(answer.IsSuccess)), FinishSave);

    protected override void ProcessDeleteRequest(ModelProviderDeletingRequest deletingRequest) => Spread<ModelsByType, IList>(
        deletingRequest.models, static (source, share, ended) => source.Delete(share, answer => ended(answer.IsSuccess)), FinishDelete);

    /// <summary>Asks each source for its part of the request, and ends after the last answer.</summary>
    void Spread<TMap, T>(TMap request, Action<AbstractModelProvider, TMap, Action<bool>> ask, Action<bool> finish)
        where TMap : Dictionary<Type, T>, new()
    {
        // Grouping by source gives one request each: if A serves two of the classes and B one, A
        // receives both in a single share.
        var shares = new Dictionary<AbstractModelProvider, TMap>();
        foreach (var (type, item) in request)
        {
            // A class without a source throws before any source has been asked, and Attempt then
            // fails the whole request. A class with several sources goes to each of them.
            foreach (var source in _sourcesOf.GetValueOrDefault(type) ?? throw new ArgumentException($"{type.Name} has no provider"))
            {
                if (!shares.TryGetValue(source, out var share)) shares[source] = share = [];
                share[type] = item;
            }
        }
        // The extra 1 is released by the last call below. Without it, a source that answers at
        // once could bring the count to zero before the others are asked. With two such sources it
        // goes 3, 2, 1, 0, and an empty request ends successfully through that last call alone.
        var (waiting, isAllWell) = (shares.Count + 1, true);
        foreach (var (source, share) in shares) ask(source, share, Ended);
        Ended(true);

        void Ended(bool isSuccess)
        {
            // One failure stays recorded, yet the remaining answers are still awaited, so finish
            // runs once.
            isAllWell &= isSuccess;
            if (--waiting == 0) finish(isAllWell);
        }
    }
}
